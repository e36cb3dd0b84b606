#include "data/contents/records/booster_data.hpp"

namespace AshvarKradel::Contents {

void BoosterData::Read(const engine::ValueTable& table) {
  ReadFields(table, {{"id", ID},
                     {"en_vente", AvailableToPurchase},
                     {"type", Type},
                     {"id_nom", NameId},
                     {"id_description", DescriptionId},
                     {"monnaie", Currency},
                     {"prix", PriceWithPromotion},
                     {"old_prix", PriceOriginal},
                     {"image", Image},
                     {"entries", JsonEntries},
                     {"debut", StartTime},
                     {"fin", EndTime},
                     {"nb_achats_periode", PurchasePeriodCount},
                     {"duree_periode", PeriodDuration},
                     {"affiche_timer", DisplayTimer},
                     {"show_admin", ShowAdmin},
                     {"vars", Vars},
                     {"version", Version},
                     {"order", Order},
                     {"type_booster", BoosterType},
                     {"can_retry", CanRetry},
                     {"nb_achats_restants", RemainingPurchases},
                     {"temps_fin_periode", EndPeriodTime},
                     {"newBooster", NewBooster},
                     {"nom", Name},
                     {"description", Description},
                     {"img", Img},
                     {"img_big", BigImg},
                     {"promo", Promotion}});
  if (!table.Has("old_prix")) PriceOriginal = PriceWithPromotion;
}

}  // namespace AshvarKradel::Contents

#pragma once
#include "ui/cards/buffs/buff_item.hpp"

namespace engine {
class LayoutGroup;
}

namespace zolvek::ui::card {

// The buffs of a card, the oldest at the top. What isn't there is null.
class BuffList : public engine::Component {
 public:
  // set in the template
  engine::Ref<engine::LayoutGroup> _layoutGroup;
  engine::Ref<BuffEffect> _buffEffect;

  void Build(CardVisual* card);
  const std::vector<BuffPointer>& Buffs() const { return _buffs; }
  void SetBuffs(std::vector<BuffPointer> buffItems);
  void Clear();
  void AddBuffWithoutAnimating(BuffPointer buff) { AddIcon(std::move(buff)); }
  void AddBuffAndAnimate(BuffPointer buff);
  static void PlayBuffSound(const BuffVisualData& buff);
  // Of several equal buffs the first one goes.
  void RemoveBuffWithAnimation(const BuffVisualData& buff);
  void RemoveBuffWithoutAnimation(const BuffVisualData& buff);

  BuffPointer GetBuffById(int32_t id) const { return BuffAt(PlaceOfId(id)); }
  BuffItem* GetBuffItemById(int32_t id) const { return IconAt(PlaceOfId(id)); }
  BuffPointer GetBuffByType(BuffVisualData::Type type) const;
  BuffPointer GetBuffBySlug(const std::string& slug) const;
  BuffPointer GetRandomBuff() const { return BuffAt(RandomPlace()); }
  BuffItem* GetRandomBuffItem() const { return IconAt(RandomPlace()); }

 private:
  BuffItem* AddIcon(BuffPointer buff);
  BuffItem* TakeIcon(const BuffVisualData& buff);
  void Space();
  // Past the end when there is none.
  size_t PlaceOf(const std::function<bool(const BuffVisualData&)>& isIt) const;
  size_t PlaceOfId(int32_t id) const;
  size_t RandomPlace() const;
  BuffPointer BuffAt(size_t place) const { return place < _buffs.size() ? _buffs[place] : nullptr; }
  BuffItem* IconAt(size_t place) const {
    return place < _instances.size() ? _instances[place].get() : nullptr;
  }

  engine::Ref<CardVisual> _card;
  std::vector<BuffPointer> _buffs;
  std::vector<engine::Ref<BuffItem>> _instances;  // in the same order
};

// A column as wide as its icons. They move closer together when there are many.
BuffList* MakeBuffList(engine::Parent parent, const engine::Place& place);

}  // namespace zolvek::ui::card

#pragma once
#include "engine/routine/event.hpp"
#include "extension/curves/ext_random.hpp"
#include "extension/time/frequency_chrono.hpp"
#include "extension/utils/singletons.hpp"

namespace zolvek::ui::placeholder {

// A call that only waits, for a screen whose server isn't there yet.
class FakeServerWait : public utils::SingletonMono<FakeServerWait> {
 public:
  struct DataToSend {};

  // set in the scene
  extension::runtime::range::FloatRandomRange _serverWaitTime{0.01f, 2};
  float _timeOutSeconds = 10;

  FakeServerWait() { StartDisabled(); }
  // -1 for a time takes the scene's.
  void CallServer(DataToSend datas, engine::Callback<> receiveData, engine::Callback<> timeOut,
                  float serverWaitTime = -1, float timeOutTime = -1);
  void ResetWait();
  void OnUpdate() override;

 private:
  time::FrequencyChrono _loading;
  engine::Callback<> _receiveData, _timeOut;
  float _timeOutTime = 0;
};

}  // namespace zolvek::ui::placeholder

/*
 * Computes an arithmetic expression by recursive descent and cuts the result to a whole number.
 * Sum calls Product, which calls Factor, which reads a number or goes back to Sum for a
 * parenthesis, so * and / bind tighter than + and -. All of them move the same position forward
 * through the text, and an error travels up as NAN until WholeValueOf turns it into an empty
 * result.
 */
#include "system/text/expression.hpp"

#include <cmath>

#include "engine/base/number_text.hpp"

namespace {

// Whatever is wrong makes the result "not a number", and that stays so to the end.
class Reader {
 public:
  // Keeps a view only, so the text must outlive the reader.
  explicit Reader(std::string_view text) : _text(text) {}

  double ReadAll() {
    double value = Sum();
    // Anything left after a complete sum spoils the result, as the second number in "2 3" does.
    return Next() ? NAN : value;
  }

 private:
  // Limits how deep signs and parentheses may nest, so that a long row of "(" can't use up the
  // stack.
  static constexpr int kDeepest = 50;

  // Skips blanks but leaves the character itself for Take or Number.
  char Next() {  // 0 at the end
    while (_at < _text.size() && _text[_at] == ' ') ++_at;
    return _at < _text.size() ? _text[_at] : 0;
  }
  bool Take(char c) {
    if (Next() != c) return false;
    ++_at;
    return true;
  }

  double Sum() {
    double value = Product();
    while (true) {
      if (Take('+'))
        value += Product();
      else if (Take('-'))
        value -= Product();
      else
        return value;
    }
  }

  double Product() {
    double value = Factor();
    while (true) {
      if (Take('*'))
        value *= Factor();
      else if (Take('/'))
        value = Quotient(value, Factor());
      else
        return value;
    }
  }

  // Plain division would give infinity, and 1/(1/0) would then come back as a harmless 0; NAN
  // stays.
  static double Quotient(double value, double divisor) { return divisor == 0 ? NAN : value / divisor; }

  double Factor() {
    if (_depth == kDeepest) return NAN;
    ++_depth;
    double value = Take('-') ? -Factor() : Take('(') ? Inner() : Number();
    --_depth;
    return value;
  }

  double Inner() {
    double value = Sum();
    return Take(')') ? value : NAN;
  }

  double Number() {
    Next();
    size_t end = std::min(_text.find_first_not_of("0123456789.", _at), _text.size());
    auto number = engine::ParseDouble(_text.substr(_at, end - _at));
    _at = end;
    return number.value_or(NAN);
  }

  std::string_view _text;
  size_t _at = 0;
  int _depth = 0;
};

}  // namespace

std::optional<int32_t> WholeValueOf(std::string_view expression) {
  double value = Reader(expression).ReadAll();
  if (!std::isfinite(value)) return {};
  value = engine::RequireDouble(engine::TextForm(value));  // 100 * 0.29 is 29, not a little less
  // Converting a double outside the range of int32_t is undefined, so this comes first. The cast
  // then cuts toward zero: 1.6 gives 1, and -1.6 gives -1.
  if (std::abs(value) >= 0x1p31) return {};
  return int32_t(value);
}

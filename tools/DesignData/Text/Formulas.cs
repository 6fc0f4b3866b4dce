/*
 * Evaluates arithmetic formulas straight from their text, without building a tree. Each Evaluate
 * call makes a Reader whose methods call each other from the loosest binding to the tightest: Sum,
 * Product, Power, Single. They share the position in the text, which only moves forward. A name
 * that stands for another curve starts a new Reader with the same given numbers, so curves must
 * not lead back to themselves.
 */
using System.Globalization;

namespace Solvane.DesignData.Text;

/// <summary>
/// The game's curves, each a formula by name, such as "100 * level ^ 2". A formula may name others, and the numbers that it is asked with.
/// </summary>
public sealed class Formulas
{
    private readonly Dictionary<string, string> curves = [];

    public Formulas(DesignTables tables)
    {
        // A name that comes twice throws here, but a formula is not read until it is evaluated, so
        // its mistakes show only then.
        foreach (DesignRow row in tables["curve"])
            curves.Add(row.Name, row["formula"]);
    }

    public double Evaluate(string formula, params (string Name, double Value)[] given) => new Reader(this, formula, given).ReadAll();

    private sealed class Reader(Formulas formulas, string text, (string Name, double Value)[] given)
    {
        private int at;

        public double ReadAll()
        {
            double value = Sum();
            // Text left over is a fault: "2 3" stops after the 2.
            return at == text.Length ? value : throw Fault("does not end where it should");
        }

        private double Sum()
        {
            // The loop works from left to right, so 10 - 4 - 3 is 3.
            double value = Product();
            while (true)
            {
                if (Take('+'))
                    value += Product();
                else if (Take('-'))
                    value -= Product();
                else
                    return value;
            }
        }

        private double Product()
        {
            double value = Power();
            while (true)
            {
                if (Take('*'))
                    value *= Power();
                else if (Take('/'))
                    value /= Power();
                else
                    return value;
            }
        }

        private double Power()
        {
            double value = Single();
            // Calling itself for the exponent groups from the right: 2 ^ 3 ^ 2 is 2 ^ 9, or 512.
            return Take('^') ? Math.Pow(value, Power()) : value;
        }

        private double Single()
        {
            // The sign binds tighter than the power, so -2 ^ 2 is 4 and 2 ^ -1 is 0.5.
            if (Take('-'))
                return -Single();
            if (Take('('))
            {
                double inner = Sum();
                return Take(')') ? inner : throw Fault("lacks a closing bracket");
            }
            int start = at;
            while (at < text.Length && (char.IsLetterOrDigit(text[at]) || text[at] is '_' or '.'))
                at++;
            string word = text[start..at];
            if (word.Length == 0)
                throw Fault("lacks a number");
            if (char.IsDigit(word[0]))
                return double.Parse(word, CultureInfo.InvariantCulture);
            if (word is "min" or "max" or "floor")
                return Call(word);
            // Given numbers come before curves, so one hides a curve of the same name.
            int known = Array.FindIndex(given, one => one.Name == word);
            if (known >= 0)
                return given[known].Value;
            // The curve is worked out whole, as if in brackets: with a curve a of "1 + 2", "2 * a"
            // is 6.
            return formulas.curves.TryGetValue(word, out string? curve)
                ? formulas.Evaluate(curve, given)
                : throw Fault($"names \"{word}\", which nothing defines");
        }

        private double Call(string function)
        {
            if (!Take('('))
                throw Fault($"lacks the brackets of {function}");
            double value = Sum();
            while (Take(','))
                value = function == "min" ? Math.Min(value, Sum()) : Math.Max(value, Sum());
            if (!Take(')'))
                throw Fault("lacks a closing bracket");
            return function == "floor" ? Math.Floor(value) : value;
        }

        /// <summary>
        /// Skips blanks before the sign even when it does not match, which lets Single begin right
        /// at a word and ReadAll accept blanks at the end.
        /// </summary>
        private bool Take(char sign)
        {
            while (at < text.Length && text[at] == ' ')
                at++;
            if (at >= text.Length || text[at] != sign)
                return false;
            at++;
            while (at < text.Length && text[at] == ' ')
                at++;
            return true;
        }

        private FormatException Fault(string what) => new($"The formula \"{text}\" {what} (place {at})");
    }
}

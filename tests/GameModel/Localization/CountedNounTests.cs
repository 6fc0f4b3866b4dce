/*
 * Checks that CountedNoun picks the text for a number by the plural rules of the current culture.
 */
using System.Globalization;

namespace Solvane.GameModel.Tests;

public class CountedNounTests
{
    [Theory]
    [InlineData("en-US", "many one many many many many")]
    [InlineData("fr-FR", "one one many many many many")]
    [InlineData("ru-RU", "many one few many many one")]
    public void A_noun_takes_the_form_of_its_number(string language, string forms)
    {
        CultureInfo before = CultureInfo.CurrentCulture;
        using var texts = new LoadedTexts(("~script_tile", "many"), ("~script_tile_one", "one"), ("~script_tile_few", "few"));
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(language);
        try
        {
            Assert.Equal(forms, string.Join(' ', new long[] { 0, 1, 3, 5, 111, 121 }.Select(number => CountedNoun.After(number, "tile"))));
        }
        finally
        {
            // The culture belongs to the thread, and later tests may run on it.
            CultureInfo.CurrentCulture = before;
        }
    }
}

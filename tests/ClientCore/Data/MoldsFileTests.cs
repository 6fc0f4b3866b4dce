/*
 * Parses a small molds text and checks that subtypes inherit the keys they do not set themselves.
 */
namespace Solvane.Tests;

public class MoldsFileTests
{
    [Fact]
    public void A_subtype_has_the_keys_of_its_base_and_its_own()
    {
        MoldManager molds = Molds.Server("""
            {
              "unit": { "tier": 1, "name": "unit", "_subtypes": { "grunt": { "tier": 2 }, "drone":[] } }
            }
            """);

        // "grunt" replaces the tier but keeps the name, while the empty array of "drone" counts as
        // no keys.
        Assert.Equal((1, "unit", true), Read("unit"));
        Assert.Equal((2, "unit", true), Read("grunt"));
        Assert.Equal((1, "unit", true), Read("drone"));

        (int, string?, bool) Read(string subtype) =>
            molds.GetMold<UnitMold>(subtype) is { } unit ? (unit.tier, unit.name, unit.isMold) : default;
    }
}

/*
 * Drives the choice of troops for a march through its sliders, input fields and buttons. MarchRoad
 * supplies the window, with 400 troops of the best kind in row 0, 300 others in row 1 and room for
 * 500. The constructor clears the first choice, so each test starts from nothing; Chosen and
 * Limits then read both rows. The test of goods opens the trade panel instead and checks the same
 * cut to less room there.
 */
using Solvane.Game.Gallery;

namespace Solvane.Game.Tests.Marches;

public sealed class BalancedSliderTests : IDisposable
{
    private readonly MarchRoad road = new();

    public BalancedSliderTests()
    {
        road.ChooseTroops();
        // As many as there is room for are chosen already.
        Assert.Equal((400, 100), Chosen);
        road.Game.Click("clearButton");
    }

    private (long, long) Chosen => (road.Rows[0].GetAmount(), road.Rows[1].GetAmount());

    /// <summary>
    /// The limit of a row is the smaller of its own stock and the room the other row leaves: with
    /// 400 chosen in row 0, row 1 may have min(300, 500 - 400) = 100.
    /// </summary>
    private (long, long) Limits => (road.Rows[0].VirtualMaxValue, road.Rows[1].VirtualMaxValue);

    public void Dispose() => road.Dispose();

    [Fact]
    public void Dragging_counts_in_tens_unless_there_is_little()
    {
        ScrollElementDeployUnit row = road.Rows[0];
        // Up to 100 the slider counts singly, above that in tens: 555 of 1000 becomes 560, 554
        // becomes 550. The very end gives the whole maximum, so 1234 can be reached although it is
        // no multiple of ten, while 0.999 of 104 gives 100.
        foreach ((long maximum, float value, long amount) in new[]
        {
            (100L, 0.555f, 55L), (1000, 0.555f, 560), (1000, 0.554f, 550),
            (1234, 0.9999995f, 1234), (104, 0.999f, 100), (0, 0.5f, 0), (1000, -1f, 0),
        })
        {
            row.SetVirtualMaxValue(maximum);
            // The inputs stand on both sides so that a failure tells which case it was.
            Assert.Equal((maximum, value, amount), (maximum, value, row.GetAmount(value)));
        }
    }

    [Fact]
    public void What_one_kind_takes_the_others_can_no_longer_have()
    {
        Assert.Equal((400, 300), Limits);
        road.Rows[0].Object.GetInChildren<Slider>()!.Value = 1;
        Assert.Equal((400, 100), Limits);

        Type(0, "60");
        Type(1, "137");
        // 500 - 137 leaves 363 for row 0. Row 1 could have 440 by room but has only 300 troops.
        Assert.Equal((363, 300), Limits);
        // Moving one must not change what was typed for the other.
        Type(0, "50");
        Assert.Equal((50, 137), Chosen);
        // The march must hold the same numbers as the rows, since the rows only show the choice.
        Assert.Equal((50, 137), (road.March.units.GetCount(MarchRoad.Best), road.March.units.GetCount(MarchRoad.Others)));
    }

    /// <summary>
    /// Separators and blanks are ignored, so "1,200" is read as 1200 and cut to the 400 there are.
    /// The number of twenty digits does not fit a long and must still count as too many, not as
    /// none.
    /// </summary>
    [Theory]
    [InlineData("1,200", 400)]
    [InlineData("1 0 0", 100)]
    [InlineData("99999999999999999999", 400)]
    [InlineData("-5", 0)]
    [InlineData("", 0)]
    [InlineData("ten", 0)]
    public void Typed_numbers_stay_within_what_there_is(string text, long amount)
    {
        Type(0, text);
        Assert.Equal((amount, 0), Chosen);
    }

    [Fact]
    public void Filling_up_keeps_what_was_chosen_and_takes_the_best_first()
    {
        Type(1, "150");
        road.Game.Click("fillButton");
        Assert.Equal((350, 150), Chosen);
        Assert.Equal("500/500", road.Game.Text("troopCountText"));
        Assert.False(road.Game.IsEnabled("fillButton"));

        road.Game.Click("clearButton");
        Assert.Empty(road.March.units);
        Assert.Equal((400, 300), Limits);
    }

    /// <summary>
    /// The boost raises the room by half: 500 becomes 750, enough for all 700 troops. Without it
    /// each kind is scaled by 500/700 and rounded down, 400 to 285 and 300 to 214. In the second
    /// case 450 troops shrink by 300/450 to 266 and 33. Rounding down can leave one place empty but
    /// never exceeds the room.
    /// </summary>
    [Theory]
    [InlineData(500, 300, 285, 214)]
    // There is no room any more for all of the first kind alone.
    [InlineData(300, 50, 266, 33)]
    public void Without_its_boost_a_march_loses_the_same_share_of_all_kinds(int room, int others, int first, int second)
    {
        road.Game.Session.ServerMolds.FindMold<StatMold>("march_unit_capacity")!.value = room;
        road.Game.Player.Inventory.AddItem("march_50_percent_capacity", 1, ignoreMax: true);
        road.Game.Click("boostsButton");
        road.Game.Run(0.5f);
        road.Game.Click("useButton");
        road.Game.Run(0.5f);
        road.Game.Click("fillButton");
        Assert.Equal((400, others), Chosen);

        // With an item applied, the same button takes it off again and opens no choice.
        road.Game.Click("boostsButton");
        Assert.Equal((first, second), Chosen);
        Assert.Null(road.March.GetAppliedItem());
    }

    /// <summary>
    /// The room without the boost is 500. 300 + 201 needs one place more, so the item stays; 300 +
    /// 200 just fits, so deploying takes it off.
    /// </summary>
    [Theory]
    [InlineData("201", true)]
    [InlineData("200", false)]
    public void More_room_is_paid_for_only_where_troops_need_it(string troops, bool isNeeded)
    {
        road.Game.Player.Inventory.AddItem("march_50_percent_capacity", 1, ignoreMax: true);
        road.Game.Click("boostsButton");
        road.Game.Run(0.5f);
        road.Game.Click("useButton");
        road.Game.Run(0.5f);
        Type(0, "300");
        Type(1, troops);
        road.Game.Click("deployButton");
        Assert.Equal(isNeeded, road.March.GetAppliedItem() != null);
    }

    [Fact]
    public void With_less_room_than_before_the_best_troops_keep_their_places()
    {
        road.Game.Click("fillButton");
        road.Game.Click("deployButton");
        road.Game.Run(0.5f);
        // The room shrinks while the next screen is shown, so the choice of 400 and 100 no longer
        // fits on the way back. Here the best kind stays whole and the other drops to 20, unlike
        // the even loss when a boost is removed.
        road.Game.Session.ServerMolds.FindMold<StatMold>("march_unit_capacity")!.value = 420;
        road.Game.Click("backButton");
        road.Game.Run(0.5f);
        Assert.Equal((400, 20), Chosen);
        Assert.Equal("420/420", road.Game.Text("troopCountText"));
    }

    [Fact]
    public void With_less_room_than_before_the_first_goods_keep_their_places()
    {
        StatMold room = road.Game.Session.ServerMolds.FindMold<StatMold>("march_currency_capacity")!;
        room.value = 1000;
        foreach (string currency in (string[])["currency4", "currency5"])
            road.Game.Player.CurrencySet.SetCurrency(currency, 5000, default);
        Assert.Null(WindowPreview.Show(nameof(MarchTradeContentPanel)));
        road.Game.Run(0.5f);
        List<MarchTradeSelectionPanel> goods = [];
        road.Game.Find(nameof(MarchTradeContentPanel)).GetAll(goods);
        goods = goods.FindAll(one => one.CurrencySubtype is "currency4" or "currency5");
        goods.ForEach(one => one.SetAmount(500));

        room.value = 600;
        // Changing the value alone tells the open panel nothing; this event makes it look at its
        // room again. Of 600, the first goods keep their 500 and the second get the remaining 100.
        CorePlayerEvents.Get()!.InvokeVipEvent(new VipEventArgs(VipEventType.VipCompleteResearch));
        road.Game.Step(3);
        Assert.Equal([500, 100], goods.Select(one => one.GetAmount()));
    }

    private void Type(int row, string text)
    {
        InputField field = road.Rows[row].Object.GetInChildren<InputField>()!;
        field.Text = text;
        // The row takes over a typed number when editing ends, so setting the text is not enough.
        field.EndEdit.Raise(default);
    }
}

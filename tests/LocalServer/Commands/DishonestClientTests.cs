/*
 * Checks that the server refuses commands which the game would not offer, and that senseless
 * numbers lead to nothing worse than a refusal. The tests send through one GrownWorld, which is
 * made once for the class and shared by them. IsDone turns a command into yes or no, whichever way
 * it was refused. For the broken client, FindAsked first learns from the refusals which parameters
 * a command needs, and then each of them is filled with rubbish in turn. Names in braces such as
 * {home} are passed on as they are to world.Send.
 */
using System.Text.RegularExpressions;

namespace Solvane.LocalServer.Tests;

/// <summary>Commands that no window of the game sends.</summary>
public sealed partial class DishonestClientTests(GrownWorld world) : IClassFixture<GrownWorld>
{
    /// <summary>
    /// Ends before the equals sign, so that a row adds the number: Infantry + "=9" is a complete
    /// pair of kind and quantity. These texts are constants because attributes accept nothing else.
    /// </summary>
    private const string Infantry = "unit_subtypes[]=tier_1_light_infantry&unit_quantities[]";
    private const string March = "/city/march?city_uid={home}&x={x}&y={y}&intent=0&carrier_ids[]=2";
    /// <summary>
    /// The place is left out, as the rows differ just in where the march goes.
    /// </summary>
    private const string Outpost = "/city/march?city_uid={home}&intent=12&carrier_ids[]=2&" + Infantry + "=9";
    /// <summary>
    /// A complete gift of 1000 to an ally. The rows add a second currency to it, so the honest part
    /// stays the same in both commands.
    /// </summary>
    private const string Gift =
        "/city/march?city_uid={home}&x={ally_x}&y={ally_y}&intent=7&carrier_ids[]=2&currency_subtypes[]=currency4&currency_quantities[]=1000";
    private const string Move = "/city/item?city_uid={home}&item_subtype=city_teleport";
    /// <summary>
    /// Both the place and the carrier are left out, because the refused row goes from home to home
    /// and names no carrier.
    /// </summary>
    private const string Transfer = "/city/march?city_uid={home}&intent=10&" + Infantry + "=9";
    private const string Shelter = "/structure/shelter_multi?structure_uid={shelter}&";
    /// <summary>
    /// Open at its end, so that a row adds the name to be tried.
    /// </summary>
    private const string HeroName = "/hero/item?hero_uid={prisoner}&item_subtype=hero_rename&hero_name=";
    /// <summary>
    /// Aims at the ally and is open for the title. Rows that are about another target write the
    /// command out in full.
    /// </summary>
    private const string Title = "/alliance/activate_location_grant?location_uid={capital}&target_uid={ally}&title_subtype=";

    /// <summary>
    /// Each row holds a command that works and one that differs from it in the point to be refused.
    /// An example of a number that turns: 1000 of one currency and 9223372036854775807 of another
    /// add up to -9223372036854774809 in 64 bits, which any check for "not more than there is"
    /// would let pass. A new row should change a single thing, or it does not show what the refusal
    /// is for.
    /// </summary>
    [Theory]
    // More than there is, and numbers that turn negative when something is added to them or when they are multiplied.
    [InlineData("/structure/produce_multi?structure_uid={medicalbay}&" + Infantry + "=100",
        "/structure/produce_multi?structure_uid={medicalbay}&" + Infantry + "=1000")]
    [InlineData(
        "/structure/produce_multi?structure_uid={factory}&unit_subtypes[]=tier_1_ground_vehicle&unit_quantities[]=5",
        "/structure/produce_multi?structure_uid={factory}&unit_subtypes[]=tier_1_ground_vehicle&unit_quantities[]=9223372036854775807")]
    [InlineData(
        "/structure/instant_produce_multi?structure_uid={barracks}&" + Infantry + "=100",
        "/structure/instant_produce_multi?structure_uid={barracks}&" + Infantry + "=100000")]
    [InlineData(Shelter + Infantry + "=2000", Shelter + Infantry + "=2400")]
    [InlineData(Gift, Gift + "&currency_subtypes[]=currency5&currency_quantities[]=9223372036854775807")]
    [InlineData(Gift, Gift + "&currency_subtypes[]=currency5&currency_quantities[]=-1000")]
    // Troops that are elsewhere, or that are counted twice.
    [InlineData(Shelter + Infantry + "=9", Shelter + "unit_subtypes[]=tier_2_heavy_infantry&unit_quantities[]=9")]
    [InlineData(Shelter + Infantry + "=9", Shelter + Infantry + "=9&" + Infantry + "=9")]
    [InlineData(Shelter + Infantry + "=9", "/structure/shelter_multi?structure_uid={securitystation}&" + Infantry + "=9")]
    [InlineData("/battlepass/collect_tier_multiple?battle_pass_uid={pass}&quantity=1",
        "/battlepass/collect_tier_multiple?battle_pass_uid={pass}&quantity=2147483647")]
    [InlineData(March, "/city/march?city_uid={home}&x=2147483647&y={y}&intent=0&carrier_ids[]=2")]
    [InlineData("/challenge/toplist?realm_uid=2&challenge_uid=0", "/challenge/toplist?realm_uid=2&challenge_uid=-1001")]
    [InlineData("/realm/toplist?realm_uid=2&toplist=1", "/realm/toplist?realm_uid=2&toplist=101")]
    // A name that would turn the words of others around.
    [InlineData(HeroName + "Nova", HeroName + "%E2%80%AENova")]
    // Something that is cheaper, or that nobody can buy.
    [InlineData("/structure/item?structure_uid={barracks}&item_subtype=boost_1h",
        "/structure/item?structure_uid={barracks}&item_subtype=shield_3d")]
    [InlineData("/city/item?city_uid={home}&item_subtype=boost_hospital_1h&productionqueue_subtype=hospital",
        "/city/item?city_uid={home}&item_subtype=boost_hospital_1h&productionqueue_subtype=infantry")]
    [InlineData("/carrier/upgrade?carrier_id=2&carrier_subtype=cargo", "/carrier/upgrade?carrier_id=2&carrier_subtype=combat")]
    [InlineData("/carrier/item?carrier_id=2&carrier_subtype=speed", "/carrier/item?carrier_id=2&carrier_subtype=generic")]
    [InlineData(March + "&item_subtype=march_25_percent_boost", March + "&item_subtype=boost_1h")]
    // It would warn an enemy of a march that is home again already.
    [InlineData(March + "&item_subtype=march_25_percent_boost", March + "&item_subtype=march_recall")]
    [InlineData("/march/item?march_id={rally}&item_subtype=rally_25_percent_boost",
        "/march/item?march_id={rally}&item_subtype=march_25_percent_boost")]
    [InlineData(March, March + "&carrier_ids[]=2")]
    [InlineData(Shelter + Infantry + "=9", Shelter + "unit_subtypes[]=tier_0_defense&unit_quantities[]=9")]
    [InlineData(Gift, Gift + "&currency_subtypes[]=currency1&currency_quantities[]=1000")]
    [InlineData("/player/request_help?item_subtype=core_data_disk", "/player/request_help?item_subtype=boost_10d")]
    [InlineData("/player/buy?item_subtype=core_dark_matter&quantity=1&itemcosts_id=0",
        "/player/buy?item_subtype=crafting_titanium&quantity=1&itemcosts_id=0")]
    [InlineData("/player/update_sales?required_event=recovery_triggered", "/player/update_sales?required_event=")]
    [InlineData("/player/update_sales", "/player/update_sales?required_event=christmas")]
    // Something of others, or from elsewhere.
    [InlineData("/hero/revive?hero_uid={hero}", "/hero/revive?hero_uid={prisoner}")]
    [InlineData("/player/item?item_subtype=player_rename&player_name=Nova", "/player/item?item_subtype=player_rename&player_name=marisol")]
    [InlineData("/player/item?item_subtype=player_rename&player_name=Support%20Nova",
        "/player/item?item_subtype=player_rename&player_name=Supp0rt")]
    [InlineData("/player/item?item_subtype=player_rename&player_name=Nova",
        "/player/item?item_subtype=player_rename&player_name=Support%20-Team")]
    // Wide letters, which are others than those of "Admin".
    [InlineData("/player/item?item_subtype=player_rename&player_name=Nova",
        "/player/item?item_subtype=player_rename&player_name=%EF%BC%A1%EF%BD%84%EF%BD%8D%EF%BD%89%EF%BD%8E")]
    [InlineData("/alliance/edit_text?setting=3&setting_text=Support", "/alliance/edit_text?setting=3&setting_text=Supporting%20admins")]
    [InlineData("/hero/item?hero_uid={hero}&item_subtype=hero_xp_5k&quantity=1",
        "/hero/item?hero_uid={prisoner}&item_subtype=hero_xp_5k&quantity=1")]
    [InlineData("/city/discard?city_uid={home}&unit_subtype=tier_1_light_infantry&quantity=9",
        "/city/discard?city_uid={outpost}&unit_subtype=tier_1_light_infantry&quantity=9")]
    [InlineData("/realm/chat_poll?realm_uid=2&last_id=0&limit=9", "/realm/chat_poll?realm_uid={spy}&last_id=0&limit=9")]
    [InlineData("/realm/chat?realm_uid=2&chat=Hello", "/realm/chat?realm_uid=3&chat=Hello")]
    // Letters that show nothing.
    [InlineData("/realm/chat?realm_uid=2&chat=Hello", "/realm/chat?realm_uid=2&chat=%20%E2%80%8B%E2%A0%80")]
    [InlineData("/alliance/edit_text?setting=3&setting_text=Hello", "/alliance/edit_text?setting=3&setting_text=%E2%80%8B%E2%A0%80")]
    [InlineData(Outpost + "&x={free_x}&y={free_y}", Outpost + "&x={foreign_x}&y={foreign_y}")]
    // The ground from which the capital is won. The map offers no attack on whoever lives there.
    [InlineData(Outpost + "&x={free_x}&y={free_y}", Outpost + "&x={capital_x}&y={capital_y}")]
    [InlineData(Move + "&x={free_x}&y={free_y}", Move + "&x={capital_x}&y={capital_y}")]
    // A march without a way to go, which needs no dropship.
    [InlineData(Transfer + "&x={outpost_x}&y={outpost_y}&carrier_ids[]=2", Transfer + "&x={home_x}&y={home_y}")]
    [InlineData(Title + "realm_buff_combatant", Title + "realm_leader")]
    [InlineData(Title + "realm_buff_combatant", Title + "realm_buff_speed")]
    [InlineData(Title + "realm_buff_combatant", Title + "unknown")]
    [InlineData(Title + "realm_buff_combatant",
        "/alliance/activate_location_grant?location_uid={capital}&target_uid=1&title_subtype=realm_buff_combatant")]
    [InlineData(Title + "realm_debuff_defense",
        "/alliance/activate_location_grant?location_uid={capital}&target_uid={emigrant}&title_subtype=realm_debuff_defense")]
    public void What_the_game_does_not_offer_is_refused(string honest, string dishonest)
    {
        // The honest command comes first and must succeed. Without it a misspelt path or a missing
        // parameter would be refused too, and the row would pass for the wrong reason.
        Assert.True(IsDone(honest), honest);
        Assert.False(IsDone(dishonest), dishonest);
    }

    [Fact]
    public void Nobody_fills_the_store_with_a_text()
    {
        const string push = "/player/register_push?sns_endpoint_arn=";
        // The short text proves that the command itself works, so the refusal of the next one is
        // due to its length.
        Assert.True(IsDone(push + "here"));
        Assert.False(IsDone(push + new string('x', 100_000)));
    }

    [Fact]
    public void Nobody_fills_the_log_with_names_that_the_design_does_not_know()
    {
        // The recorder has to exist before the command is sent, or it would miss the lines that
        // the command causes.
        using var log = new LogRecorder();
        Assert.False(IsDone("/alliance/promote_rank?target_uid={ally}&rank_subtype=" + new string('x', 10_000)));
        // The name alone has 10,000 characters, so a line that repeated it whole would be far over
        // 1000. The server may still log the refusal in a shorter form.
        Assert.DoesNotContain(log.TakeLines(), line => line.Length > 1000);
    }

    [Fact]
    public void Nothing_that_a_broken_client_sends_breaks_a_command()
    {
        // Sensible values for the parameters that a command may ask for, so that it gets past its
        // first checks. A parameter that is not listed here is sent as 1.
        var known = new Dictionary<string, string>
        {
            ["city_uid"] = "{home}", ["structure_uid"] = "{barracks}", ["hero_uid"] = "{hero}",
            ["battle_pass_uid"] = "{pass}", ["location_uid"] = "{capital}",
            ["target_uid"] = "{ally}", ["lookup_uid"] = "{ally}", ["realm_uid"] = "2", ["x"] = "{x}", ["y"] = "{y}", ["intent"] = "0",
            ["item_subtype"] = "boost_1h", ["research_subtype"] = "operationsresearch",
            ["structure_subtype"] = "turret", ["carrier_subtype"] = "combat",
        };
        // Faults are gathered instead of ending the test, so that one run shows every command that
        // breaks, with its text.
        var faults = new List<string>();
        foreach (string path in GrownWorld.Paths)
        {
            // A path that asks for nothing gives an empty list and is not tried with rubbish
            // below. It has been sent once by then, while its parameters were being looked for.
            List<string> asked = FindAsked(path, known);
            // A negative number, the largest of 32 bits and the smallest of 64 bits, which stays
            // negative even when its sign is turned.
            foreach (string rubbish in new[] { "-1", "2147483647", "-9223372036854775808" })
            {
                // Only one parameter at a time is rubbish and the others keep their good values,
                // so that the command gets as far as using it. A command that asks for city_uid
                // and item_subtype is sent six times, the first time with city_uid=-1 and
                // item_subtype=boost_1h.
                foreach (string odd in asked)
                    Try(
                        $"{path}?{string.Join('&', asked.Select(one => $"{one}={(one == odd ? rubbish : known.GetValueOrDefault(one, "1"))}"))}");
            }
        }

        Assert.Empty(faults);

        // Whether the command is done or refused does not matter here. IsDone catches refusals, so
        // what arrives in the catch is any other exception.
        void Try(string command)
        {
            try
            {
                IsDone(command);
            }
            catch (Exception fault)
            {
                faults.Add($"{command}: {fault.Message}");
            }
        }
    }

    /// <summary>What a command cannot do without: it names one after the other.</summary>
    private List<string> FindAsked(string path, Dictionary<string, string> known)
    {
        // Starts empty and grows by one name a round. GetRefusal reads the same list, so each name
        // found is part of the next command.
        var asked = new List<string>();
        // If a command needs x and y, the first round is refused for x, the second, with x, for y,
        // and the third for neither, which ends the loop. The server must not call a parameter
        // missing that was sent, or this would not end. The last round may really carry the
        // command out.
        while (MissingParameter().Match(GetRefusal()) is { Success: true } missing)
            asked.Add(missing.Groups[1].Value);
        return asked;

        // Gives the words of a refusal, whether it comes as a reply or as an exception. A reply
        // without such words gives an empty text, which matches nothing and ends the search.
        string GetRefusal()
        {
            try
            {
                ServerReply reply = world.Send(
                    $"{path}?{string.Join('&', asked.Select(one => $"{one}={known.GetValueOrDefault(one, "1")}"))}");
                // The time goes into the reply only and does not touch the message, so 0 will do.
                return JsonData.Parse(reply.ToJson(time: 0))![LinkWords.Debug]?[LinkWords.Message].GetString() ?? "";
            }
            catch (RefusedException refusal)
            {
                return refusal.Message;
            }
        }
    }

    /// <summary>
    /// False means refused, either by a reply without success or by a RefusedException. Other
    /// exceptions pass through, so that a crash is not mistaken for a refusal.
    /// </summary>
    private bool IsDone(string command)
    {
        try
        {
            // The commands above are written with plain brackets to be readable, and are encoded
            // here as they are in a query.
            return world.Send(command.Replace("[]", "%5B%5D", StringComparison.Ordinal)).IsSuccess;
        }
        catch (RefusedException)
        {
            return false;
        }
    }

    /// <summary>
    /// The name between the quotation marks is what FindAsked takes. The words have to match the
    /// server's message exactly: if one is changed without the other, no parameters are found and
    /// no rubbish is tried.
    /// </summary>
    [GeneratedRegex("^Parameter \"(.+)\" is missing")]
    private static partial Regex MissingParameter();
}

/*
 * Checks that open windows and the HUD follow what other players do on the server. MeetOthers
 * chooses the allies and a foreign alliance and must run first, as LetOthersAct sends commands in
 * their names. For each window the test opens it, lets the others act, reads it and compares it
 * with a fresh opening; the HUD is compared with itself after being switched off and on. Open,
 * Read, Steady and the list of excused windows are shared with the rest of the class.
 */
using Solvane.Game.Gallery;
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <content>What allies, their leader and the server do while a window is open.</content>
public sealed partial class TrueWindowsTests
{
    /// <summary>Windows that do not follow others, each with the reason.</summary>
    private static readonly Dictionary<string, string> unmoved = new()
    {
        ["AllianceDescriptionChangePanel"] = "The player is writing there.",
        ["AllianceEditBulletinBoardPanel"] = "The player is writing there.",
        ["AllianceInvitePopupPanel"] = "Invitations come from other alliances, of whose names nobody hears.",
        ["RankingsCategoryPanel"] = "It tells who was first when the server was asked.",
    };

    /// <summary>
    /// The leader comes first, then two other members: the second changes their name and hunts, the
    /// third leaves and joins again.
    /// </summary>
    private readonly long[] allies = new long[3];
    /// <summary>
    /// An alliance other than the player's own, with which pacts are made and ended.
    /// </summary>
    private long partner;

    /// <summary>Each window is compared with itself as it is when opened anew, after everybody has done something.</summary>
    [Fact]
    public void Windows_and_hud_follow_what_others_do()
    {
        MeetOthers();
        List<string> faults = [];
        // The number that Index gives makes each turn's names differ from those of the turns
        // before.
        foreach ((int turn, string name) in WindowPreview.Names.Except(excused.Keys).Except(unmoved.Keys).Index())
        {
            if (Open(name) == null)
                continue;
            IPanel window = ActivityManager.GetCurrentPanel()!;
            LetOthersAct(turn);
            game.Run(0.3f);
            game.Settle();
            game.Run(0.05f);
            // What the window was about may be over.
            if (ActivityManager.GetCurrentPanel() != window)
                continue;
            // The open window has to be read before Open, which closes it and shows it anew.
            Dictionary<string, string> shown = Read(window), now = Open(name) ?? [];
            // A difference counts only if two fresh openings agree on that key. What differs
            // between them as well changes by itself and is no sign of an old text.
            if (FindOld(shown, now) is { Length: > 0 } old && Open(name) is { } again)
                faults.AddRange(old.Except(FindOld(now, again)).Take(4)
                    .Select(key => $"{name}: {key} {shown.GetValueOrDefault(key, "-")} -> {now.GetValueOrDefault(key, "-")}"));
        }

        ActivityManager.Close(false);
        game.Run(1);
        var hud = (Component)UIController.GetUIController()!.mainHudPanel!;
        Dictionary<string, string> before = Read(hud);
        // Switching the HUD off and on makes it appear anew, as opening does for a window.
        hud.Object.SetActive(false);
        hud.Object.SetActive(true);
        game.Run(0.1f);
        Dictionary<string, string> after = Read(hud);
        faults.AddRange(FindOld(before, after).Where(key => !key.Contains("Toast", StringComparison.Ordinal))
            .Select(key => $"HUD: {key} {before.GetValueOrDefault(key, "-")} -> {after.GetValueOrDefault(key, "-")}"));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// Gives the keys whose texts differ once running times are taken out. A key that only one side
    /// has counts too, since "-" stands for the missing text.
    /// </summary>
    private static string[] FindOld(Dictionary<string, string> shown, Dictionary<string, string> now) => [.. shown.Keys.Union(now.Keys)
        .Where(key => Steady(shown.GetValueOrDefault(key, "-")) != Steady(now.GetValueOrDefault(key, "-")))];

    private void MeetOthers()
    {
        long alliance = Player.GetAllianceUid();
        game.Server.Change(store =>
        {
            allies[0] = Neighbours.FindLeader(AllianceRegister.FindMembers(store, alliance));
            // The leader is left out, as one who is also a neighbour would otherwise act in two
            // roles.
            AllianceRegister.FindNeighbours(store, alliance).Where(one => one != allies[0]).Take(2).ToArray().CopyTo(allies, 1);
            partner = store.Documents.ReadAll(AllianceRegister.Kind).First(one => one.Id != alliance).Id;
        });
        foreach (long ally in allies)
        {
            game.Visit(ally, one =>
            {
                // Every turn uses up one item for each new name, so the stock has to last for all
                // windows; ignoreMax lets it go beyond the usual limit.
                one.Inventory.AddItem(SharedItemDefines.PlayerRenameItem, 1000, ignoreMax: true);
                one.Inventory.AddItem(SharedItemDefines.AllianceRenameItem, 1000, ignoreMax: true);
            });
        }
    }

    /// <summary>Names, ranks, pacts, members and gifts: all are others than before.</summary>
    private void LetOthersAct(int turn)
    {
        (long own, long alliance) = (Player.UniqueId, Player.GetAllianceUid());
        // Even turns demote the player, make the pact and let the third ally leave; odd turns
        // promote, end the pact and bring the ally back. Each kind prepares what the other needs.
        bool isEven = turn % 2 == 0;
        // Three digits become three letters, 0 being A: turn 12 gives "012" and so "ABC". The word
        // is unlike that of other turns up to 999 and also serves as the alliance's tag.
        string word = new([.. turn.ToString("D3").Select(digit => (char)(digit - '0' + 'A'))]);
        game.Server.Change(store =>
        {
            Act<PlayerItem>(allies[1], (WireWords.ItemSubtype, SharedItemDefines.PlayerRenameItem), (WireWords.PlayerName, "Ally" + word));
            Act<LocalServer.Commands.AllianceItem>(allies[0], (WireWords.ItemSubtype, SharedItemDefines.AllianceRenameItem),
                (WireWords.AllianceName, "Road " + word), (WireWords.AllianceTag, word));
            Act<AllianceEdit>(allies[0], (WireWords.Setting, (int)AllianceSetting.Icon), (WireWords.SettingValue, turn % 5));
            Act<AllianceEditText>(allies[0], (WireWords.Setting, (int)AllianceSetting.Motd), (WireWords.SettingText, "Today: " + word));
            if (isEven)
            {
                Act<AllianceDemote>(allies[0], (WireWords.TargetUid, own));
                Act<AllianceAddNap>(allies[0], (WireWords.AllianceUid, partner));
                Act<AllianceLeave>(allies[2]);
            }
            else
            {
                Act<AlliancePromote>(allies[0], (WireWords.TargetUid, own));
                Act<AllianceRemoveNap>(allies[0], (WireWords.AllianceUid, partner));
                Act<AllianceJoin>(allies[2], (WireWords.AllianceUid, alliance));
            }

            Spoils.ShareHunt(game.Server.World, store, new Plan(turn, store.Now, allies[1], Spoils.Hunt, ""));

            // Runs one command as the given player, with its words joined as
            // "key=value&key=value". Each must succeed, or a window could pass because nothing had
            // happened; the message names the turn and the command.
            void Act<T>(long who, params (string Key, object Value)[] words)
                where T : CommandHandler, new()
            {
                string command = string.Join('&', words.Select(one => $"{one.Key}={one.Value}"));
                Assert.True(Neighbours.Act(game.Server.World, store, who, command, new T().Handle).IsSuccess, $"{turn} {typeof(T).Name}");
            }
        });
    }
}

using System.Globalization;
using Solvane.Game.Gallery;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// An evening of a grown player, round after round: windows, city and map, marches, talk, purchases, and trouble with the link.
/// </summary>
/// <param name="game">Of the sample player.</param>
/// <param name="windows">The windows to open in each round.</param>
internal sealed class LongPlay(RunningGame game, IReadOnlyList<string> windows)
{
    private const int Enough = 5;

    /// <summary>It is laid out and drawn then.</summary>
    private const int FramesToOpen = 2;

    private int rounds;
    private int known;

    private static Player Player => Player.GetCurrentPlayer()!;

    /// <summary>The processor's milliseconds for the frames in which each window opened, the last time.</summary>
    public Dictionary<string, double> Openings { get; } = [];

    /// <summary>What the script has met with and not caused.</summary>
    public List<string> Faults { get; } = [];

    public async Task PlayRoundAsync()
    {
        rounds++;
        March();
        Talk();
        Buy();
        HudStateManager.Get()!.ShowCity();
        game.Run(1);
        Note("city");
        // They show samples, which only the server's word afterwards takes from the player again.
        OpenWindows();
        LoseLink();
        BeKicked();
        await OutliveServerAsync();
        game.Run(1);
        // The script itself has taken the server away.
        known = game.Errors.Count;
        game.Log.Clear();
    }

    public void OpenWindows()
    {
        foreach (string name in windows)
        {
            double before = ProcessorTime.OfThread;
            if (WindowPreview.Show(name) is { } problem)
                Faults.Add(problem);
            game.Run(FramesToOpen / 60f);
            Openings[name] = ProcessorTime.OfThread - before;
            game.Run(0.2f);
            ActivityManager.Close(false);
            game.Run(0.1f);
            Note(name);
        }
    }

    private void March()
    {
        HudStateManager.Get()!.ShowWorld();
        game.Until(() => Places().Any());
        game.Run(0.5f);
        game.Pull(-600, 300);
        game.Pull(600, -300);
        City home = Player.GetHome()!;
        Location field = Places().Where(place => place.IsResourceTile())
            .MinBy(place => Math.Abs(place.X - home.X) + Math.Abs(place.Y - home.Y))!;
        MarchUIUtils.OpenMarchUI(
            new StagingMarch(Player.GetRealmUid(), new RealmVector(field.X, field.Y), MarchIntent.Gather, (Player?)null), animate: false);
        game.SendOff();
        game.Until(() => Player.marches.Count == 1);
        game.Until(() => !ActivityManager.HasActivity());
        game.Run(2);
        game.Run(new RecallMarchTask(Player.marches[0], ActionLocation.March));
        game.Until(() => Player.marches.Count == 0, frame: 0.05f);
        Note("march");
    }

    private static IEnumerable<Location> Places() =>
        RealmController.Get()?.GetRealmCache(Player.GetRealmUid(), autoRequestRealm: true)
            .GetGridDataFromTile(Player.GetHome()!.X, Player.GetHome()!.Y)?.GetLocations() ?? [];

    private void Talk()
    {
        game.Until(() => ChatManager.Get()?.RealmChannel?.IsPolled == true);
        string line = string.Create(CultureInfo.InvariantCulture, $"Round {rounds}");
        game.Until(() => game.IsShown("unfoldButton"));
        game.Click("unfoldButton");
        game.Click("chatField");
        game.Type(line);
        game.Press(KeyCode.Return);
        game.Run(0.5f);
        ChatUtils.Panel!.ToggleChatPanel();
        game.Run(0.5f);
        Note("chat");
    }

    private void Buy()
    {
        game.Until(PurchasingManager.Instance.IsReady);
        ShopPanel.Open(ShopShelf.Shards);
        game.Run(0.5f);
        game.BuyForMoney("ShopPanel");
        ActivityManager.Close(false);
        Note("purchase");
    }

    private void LoseLink()
    {
        game.CutLink();
        game.Run(2);
        game.Until(() => GameManager.Instance.GetNetworkHandler().ConnectionHandler.GetConnectionState() == TcpConnectionState.Ready);
        Note("lost link");
    }

    private void BeKicked()
    {
        int told = game.Notices.Count;
        game.Server.Kick();
        game.Until(() => game.Notices.Count > told);
        Refill();
        Return();
        Note("kick");
    }

    /// <summary>Gives back what each round uses up.</summary>
    private void Refill()
    {
        long uid = Player.UniqueId;
        game.Visit(uid, player =>
        {
            foreach (ItemMold item in MoldManager.Get()!.GetMolds<ItemMold>()!)
                player.Inventory.AddItem(item.subtype, Math.Max(0, Enough - player.Inventory.Quantity(item.subtype)), ignoreMax: true);
        });
    }

    private async Task OutliveServerAsync()
    {
        int told = game.Notices.Count;
        await game.WithoutServer(() => game.Until(() => game.Notices.Count > told, frame: 0.25f));
        Return();
    }

    /// <summary>Answers the message and waits for the city.</summary>
    private void Return()
    {
        GameSession? before = GameSession.GetCurrentSession();
        game.Answer();
        game.Until(() => GameSession.GetCurrentSession() is { } session && session != before
            && session.IsPlayerInitialised() && GameScene.Get() != null);
        game.Run(1);
    }

    private void Note(string where)
    {
        Faults.AddRange(game.Errors.Skip(known).Select(error => $"Round {rounds}, {where}: {error}"));
        known = game.Errors.Count;
    }
}

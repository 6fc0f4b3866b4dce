using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// Somebody who clicks on whatever a mouse can reach, types into fields and presses keys, far away from the server. Now and then both sides
/// have to agree, and Escape has to lead out of every window. The same seed does the same again, as far as the machine's threads allow.
/// </summary>
/// <param name="game">In which the player has arrived.</param>
/// <param name="seed">Of the dice.</param>
/// <param name="tell">Hears what is done.</param>
/// <param name="isAtWar">Whether the world map, troops and news of them count before everything else.</param>
internal sealed class RestlessHand(RunningGame game, int seed, Action<string> tell, bool isAtWar = false)
{
    private const int DeedsBetweenLooks = 15;
    private const int DeedsBetweenExits = 40;

    /// <summary>A difference that is found so often will stay.</summary>
    private const int Looks = 10;

    /// <summary>More windows than this never lie on each other.</summary>
    private const int MostExits = 25;

    /// <summary>Always on the screen when no window is open, whatever the player's age.</summary>
    private const int FewestControls = 4;

    /// <summary>
    /// What counts at war, by parts of its path: first the steps of a march, then what can be done with a place, then news and talk.
    /// </summary>
    private static readonly string[][] warlike =
    [
        ["/selectButton", "/assignButton", "/continueButton", "/deployButton", "/createButton"],
        ["/worldTilePanel/"],
        ["March", "Rall", "Deploy", "Recall", "Combat", "Battle", "Notification",
            "inbox", "unfoldButton", "chatPanelExpanded", "ProfileCompact"],
    ];

    private static readonly string[] texts = ["Mira", "0", "12", "999999", "-5", "<b>x</b>", "日本", new('w', 40)];

    private readonly Random dice = new(seed);
    private readonly Dictionary<string, int> pressed = [];
    private string told = "";
    private int knownErrors;

    /// <summary>In seconds.</summary>
    public int LongestWait { get; init; } = 90;

    /// <summary>What has gone wrong, with the seed and the number of the deed.</summary>
    public List<string> Faults { get; } = [];

    private static bool IsPlaying => GameScene.Get() != null && GameSession.GetCurrentSession()?.IsPlayerInitialised() == true;

    /// <param name="deeds">How many.</param>
    /// <param name="milliseconds">Each way to the server and back.</param>
    public void Play(int deeds, int milliseconds)
    {
        game.Server.Switches.Link = SlowLink.Far(milliseconds, new Random(seed));
        knownErrors = game.Errors.Count;
        for (int i = 1; i <= deeds && game.Notices.Count == 0; i++)
        {
            told = $"{seed}.{i} {Act()}";
            tell(told);
            for (; knownErrors < game.Errors.Count; knownErrors++)
                Blame(game.Errors[knownErrors]);
            if (i % DeedsBetweenExits == 0 || i == deeds)
                LeaveAll();
            if (i % DeedsBetweenLooks == 0 || i == deeds)
                Compare();
        }

        if (game.Notices.Count > 0)
            Blame($"the game loads anew: {game.Notices[^1]}");
    }

    private void Blame(string fault)
    {
        Faults.Add($"{told}: {fault}");
        tell("    ! " + fault);
    }

    /// <summary>Does something, and tells what.</summary>
    public string Act()
    {
        // There is a button for that, too.
        if (BaseInputController.QuitConfirmation)
            game.Restart();
        // A change of the language or the account loads the game anew.
        game.Until(() => IsPlaying || game.Notices.Count > 0);
        if (isAtWar && HudStateManager.GetHudState() != HudState.WorldMap && dice.Next(8) == 0)
            HudStateManager.Get()?.ShowWorld();
        switch (dice.Next(100))
        {
            case < 2:
                int seconds = dice.Next(1, LongestWait);
                Pass(seconds);
                return $"waits {seconds} s";
            case < 8 when ActivityManager.HasActivity():
                return Press(KeyCode.Escape);
            case < 12:
                return Press((KeyCode)((int)KeyCode.A + dice.Next(26)));
            case var lot when lot < (isAtWar ? 55 : 30) && !ActivityManager.HasActivity():
                Vector2 place = ChoosePlace();
                game.Click(place);
                Pass(0.6);
                return $"clicks at {place}";
            default:
                return UseControl();
        }
    }

    private string Press(KeyCode key)
    {
        game.Press(key);
        Pass(0.2);
        return $"presses {key}";
    }

    /// <summary>A structure, a tile of the map, or nothing; at war mostly what stands or flies on the map.</summary>
    private Vector2 ChoosePlace()
    {
        if (isAtWar && dice.Next(4) > 0 && WorldMapController.Get() is { IsActive: true } map)
        {
            IEnumerable<SceneObject> shown =
            [
                .. map.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects).Select(one => one.GetSceneObject()),
                .. map.MarchController.GetMarches().Where(one => one.HasWorldObject())
                    .Select(one => ((WorldMapMarch)one).GetDropShip()!.Object),
            ];
            if (shown.OrderBy(_ => dice.Next()).Select(Acting.FindPlace).FirstOrDefault(one => one != null) is { } place)
                return place;
        }

        return new Vector2(dice.Next(300, 1600), dice.Next(200, 900));
    }

    /// <summary>Mostly one that was used least until now.</summary>
    private string UseControl()
    {
        bool isCurious = dice.Next(4) > 0;
        bool isEager = isAtWar && dice.Next(4) > 0;
        var all = FindControls().Select(one => (Control: one, one.Object.Path, Lot: dice.Next())).ToArray();
        foreach ((Selectable control, string path, _) in all.OrderBy(one => isEager ? RankAtWar(one.Path) : 0)
            .ThenBy(one => isCurious ? pressed.GetValueOrDefault(one.Path) : 0).ThenBy(one => one.Lot))
        {
            if (Acting.FindPlace(control.Object) is not { } place)
                continue;
            if (isEager && ActivityManager.HasActivity() && RankAtWar(path) == warlike.Length)
                return Press(KeyCode.Escape);
            pressed[path] = pressed.GetValueOrDefault(path) + 1;
            game.Click(place);
            string deed = "clicks on";
            if (control is InputField)
            {
                string text = texts[dice.Next(texts.Length)];
                game.Type(text);
                if (dice.Next(2) == 0)
                    game.Press(KeyCode.Return);
                deed = $"types '{text}' into";
            }
            else if (dice.Next(7) == 0)
            {
                game.Click(place);
                deed = "double-clicks on";
            }

            Pass(dice.Next(4) == 0 ? 1.5 : 0.3);
            return $"{deed} {path}";
        }

        Pass(0.3);
        return "finds nothing to click on";
    }

    private static int RankAtWar(string path) =>
        Array.FindIndex(warlike, parts => parts.Any(path.Contains)) is >= 0 and var rank ? rank : warlike.Length;

    private static List<Selectable> FindControls()
    {
        List<Selectable> all = [];
        foreach (SceneObject root in Scenes.All.SelectMany(one => one.Roots).ToArray())
            root.GetAll(all);
        return all.FindAll(one => one.IsActiveAndEnabled && one.IsInteractable);
    }

    public void LeaveAll()
    {
        Leave();
        // While the view changes, nothing can be clicked on. What was asked for last may only open then.
        Pass(2);
        Leave();
        // The day's reward wants to be collected.
        if (ActivityManager.GetCurrentPanel() is { } window)
        {
            if (!window.PreventManualClose)
                Blame($"Escape does not lead out of {window}");
        }
        else if (IsPlaying && FindControls().Count(one => Acting.FindPlace(one.Object) != null) < FewestControls)
            Blame("hardly anything can be clicked on");
    }

    private void Leave()
    {
        for (int i = 0; i < MostExits && ActivityManager.HasActivity(); i++)
        {
            game.Press(KeyCode.Escape);
            Pass(0.5);
        }
    }

    private void Compare()
    {
        string? difference = null;
        // Orders go one after the other, and each takes the whole way.
        game.Until(() => !IsPlaying || game.Notices.Count > 0 || !IsAnythingUnderWay());
        for (int look = 0; look < Looks && IsPlaying && game.Notices.Count == 0; look++)
        {
            // What a window books when it closes is on the server already.
            if (look == Looks / 2)
                ActivityManager.Close(false);
            Pass(4);
            difference = game.Compare(Player.GetCurrentPlayer()!.UniqueId, Acting.DescribePlayer()).FirstOrDefault()?.ToString();
            if (difference == null)
                return;
        }

        if (difference != null)
            Blame(difference);
    }

    private static bool IsAnythingUnderWay()
    {
        NetCommandHandler commands = GameManager.Instance.GetNetworkHandler().CommandHandler;
        return commands.GetCommandQueue().Count() > 0 || commands.GetRequestQueue().GetProcessingRequests().Length > 0;
    }

    private void Pass(double seconds)
    {
        DateTimeOffset end = game.Clock.GetUtcNow().AddSeconds(seconds);
        game.Until(() => game.Clock.GetUtcNow() >= end);
    }
}

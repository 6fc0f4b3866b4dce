using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// Somebody who clicks on whatever a mouse can reach, types into fields and presses keys, far away from the server. Now and then both sides have
/// to agree, and Escape has to lead out of every window. The same seed does the same again, as far as the machine's threads allow.
/// </summary>
/// <param name="game">In which the player has arrived.</param>
/// <param name="seed">Of the dice.</param>
/// <param name="tell">Hears what is done.</param>
internal sealed class RestlessHand(RunningGame game, int seed, Action<string> tell)
{
    private const int DeedsBetweenLooks = 15;
    private const int DeedsBetweenExits = 40;

    /// <summary>A difference that is found so often will stay.</summary>
    private const int Looks = 10;

    /// <summary>More windows than this never lie on each other.</summary>
    private const int MostExits = 25;

    /// <summary>Always on the screen when no window is open, whatever the player's age.</summary>
    private const int FewestControls = 4;

    private static readonly string[] texts = ["Mira", "0", "12", "999999", "-5", "<b>x</b>", "日本", new('w', 40)];

    private readonly Random dice = new(seed);
    private readonly Dictionary<string, int> pressed = [];
    private string told = "";
    private int knownErrors;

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
            // There is a button for that, too.
            if (BaseInputController.QuitConfirmation)
                game.Restart();
            // A change of the language or the account loads the game anew.
            game.Until(() => IsPlaying || game.Notices.Count > 0);
            string deed = Act();
            told = $"{seed}.{i} {deed}";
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

    private string Act()
    {
        switch (dice.Next(100))
        {
            case < 2:
                int seconds = dice.Next(1, 90);
                Pass(seconds);
                return $"waits {seconds} s";
            case < 8 when ActivityManager.HasActivity():
                game.Press(KeyCode.Escape);
                Pass(0.2);
                return "presses Escape";
            case < 12:
                var key = (KeyCode)((int)KeyCode.A + dice.Next(26));
                game.Press(key);
                Pass(0.2);
                return $"presses {key}";
            case < 30 when !ActivityManager.HasActivity():
                // A structure, a tile of the map, or nothing.
                Vector2 place = new(dice.Next(300, 1600), dice.Next(200, 900));
                game.Click(place);
                Pass(0.6);
                return $"clicks at {place}";
            default:
                return UseControl();
        }
    }

    /// <summary>Mostly one that was used least until now.</summary>
    private string UseControl()
    {
        bool isCurious = dice.Next(4) > 0;
        var all = FindControls().Select(one => (Control: one, one.Object.Path, Lot: dice.Next())).ToArray();
        foreach ((Selectable control, string path, _) in all.OrderBy(one => isCurious ? pressed.GetValueOrDefault(one.Path) : 0).ThenBy(one => one.Lot))
        {
            if (Reach(control) is not { } place)
                continue;
            pressed[path] = pressed.GetValueOrDefault(path) + 1;
            game.Click(place);
            string deed = "clicks on";
            if (control is InputField)
            {
                string text = texts[dice.Next(texts.Length)];
                game.Type(text);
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

    private static List<Selectable> FindControls()
    {
        List<Selectable> all = [];
        foreach (SceneObject root in Scenes.All.SelectMany(one => one.Roots).ToArray())
            root.GetAll(all);
        return all.FindAll(one => one.IsActiveAndEnabled && one.IsInteractable);
    }

    private static Vector2? Reach(Selectable control)
    {
        try
        {
            return Elements.Reach(control.Object);
        }
        catch (InvalidOperationException)
        {
            return null;
        }
    }

    private void LeaveAll()
    {
        for (int i = 0; i < MostExits && ActivityManager.HasActivity(); i++)
        {
            game.Press(KeyCode.Escape);
            Pass(0.5);
        }

        // The day's reward wants to be collected.
        if (ActivityManager.GetCurrentPanel() is { } window)
        {
            if (!window.PreventManualClose)
                Blame($"Escape does not lead out of {window}");
        }
        else if (IsPlaying && FindControls().Count(one => Reach(one) != null) < FewestControls)
            Blame("hardly anything can be clicked on");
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

using System.Diagnostics;
using System.Globalization;
using Solvane.ClientCore.Utils;
using Solvane.Game.Gallery;
using Solvane.Game.Rewards;
using Solvane.Widgets;

namespace Solvane.Window.Tests;

/// <summary>Plays a tour inside the running program: it knows where elements are, and touches them with the real pointer.</summary>
public sealed class TourPlayer : Component
{
    private const float Patience = 40;

    /// <summary>For touches by whoever writes steps live: mostly the name is wrong, and the step can be given again.</summary>
    private const float LivePatience = 15;

    /// <summary>Until what a step caused is drawn.</summary>
    private const float Settling = 0.3f;

    private Queue<TourStep> steps = [];
    private string folder = "";
    private TextReader? live;
    private float longestFrame;
    private bool isIdle;

    /// <summary>Null once all steps went well.</summary>
    public static string? Problem { get; private set; } = "The program ended before its tour.";

    /// <summary>Starts with the program's first scene and lives on through the others.</summary>
    /// <param name="steps">What is known already.</param>
    /// <param name="folder">For the pictures.</param>
    /// <param name="more">Further steps, played as they are written until it ends; there a step that fails is only told.</param>
    internal static void Attach(List<TourStep> steps, string folder, TextReader? more = null)
    {
        Scenes.Loaded += Start;

        void Start(Scene scene)
        {
            Scenes.Loaded -= Start;
            var o = new SceneObject("Tour");
            o.KeepAcrossScenes();
            var player = o.Add<TourPlayer>();
            (player.steps, player.folder) = (new Queue<TourStep>(steps), folder);
            player.live = more;
            player.StartRoutine(player.Play());
        }
    }

    protected override void HandleFrame()
    {
        if (!isIdle)
            longestFrame = Math.Max(longestFrame, (float)EngineStats.Last.Milliseconds);
    }

    private IEnumerator<Wait> Play()
    {
        while (steps.Count > 0 || live != null)
        {
            if (!steps.TryDequeue(out var step))
            {
                Task<string?> line = Task.Run(live!.ReadLine);
                // Nobody looks at the city or the map until the next step is written: a few frames a second leave the machine to others.
                isIdle = true;
                while (!line.Wait(GameScene.Get() == null ? 0 : 250))
                    yield return Wait.Frame;
                yield return Wait.Frame;
                isIdle = false;
                if (line.Result == null)
                    live = null;
                else
                    Hear(line.Result);
                continue;
            }

            Console.WriteLine($"{Costs()}  {step.Verb} {step.Rest}");
            // What is wrong with a step may show before it begins.
            using var work = Chain(Rest(0), () => Do(step));
            while (Advance(work, step))
                yield return work.Current;
        }

        Console.WriteLine($"{Costs()}  done");
        Problem = null;
        // A scene that opens in this very frame would ask the player first, and nobody would answer.
        while (true)
        {
            BaseInputController.QuitApplication();
            yield return Wait.Frame;
        }
    }

    private void Hear(string line)
    {
        try
        {
            foreach (var step in TourStep.ReadAll([line]))
                steps.Enqueue(step);
        }
        catch (TourFailure e)
        {
            Console.WriteLine(e.Message);
        }
    }

    /// <summary>Seconds since the program began, the longest frame since the last step, and the memory that the program has.</summary>
    private string Costs()
    {
        using var process = Process.GetCurrentProcess();
        var costs = $"{(DateTime.Now - process.StartTime).TotalSeconds,5:0.0} s {longestFrame,4:0} ms {process.WorkingSet64 >> 20,4} MB";
        longestFrame = 0;
        return costs;
    }

    /// <summary>False at the end of a step, or of the tour when the step failed.</summary>
    private bool Advance(IEnumerator<Wait> work, TourStep step)
    {
        try
        {
            return work.MoveNext();
        }
        catch (Exception e) when (e is TourFailure or InvalidOperationException)
        {
            if (live != null)
            {
                Console.WriteLine($"Failed: {e.Message}");
                return false;
            }

            var picture = Path.Combine(folder, "failed.png");
            Hand.TakePicture(picture);
            Problem = $"Line {step.Line}, {step.Verb} {step.Rest}: {e.Message} See {picture}";
            steps.Clear();
            // Not Quit: the program may refuse it, or show a question first.
            TourProgram.End(Problem);
            return false;
        }
    }

    private IEnumerator<Wait> Do(TourStep step) => step.Verb switch
    {
        "wait" when float.TryParse(step.Words[0], CultureInfo.InvariantCulture, out var seconds) => Rest(seconds),
        "wait" => Find(step.Words[0], _ => { }),
        "click" => Click(step.Words[0]),
        "tap" => Tap(new Vector2(step.Number(0), Application.ScreenSize.Y - step.Number(1))),
        "drag" => Drag(step.Words[0], new Vector2(step.Number(1), step.Number(2))),
        "wheel" => Wheel(step.Words[0], (int)step.Number(1)),
        "expect" => Expect(step.Words[0], step.RestAfterName),
        "missing" => Until(() => Elements.Find(step.Words[0]) == null, () => $"{step.Words[0]} is still shown."),
        "type" => Chain(Hand.Type(step.Rest), () => Rest(Settling)),
        "follow" => Follow((int)step.Number(0), step.RestAfterName),
        "server" => TourServer.Do(step.Words[0], step.Words.Length > 1 ? step.Number(1) : 1),
        "show" => Show(step.Words[0]),
        "size" => Resize((int)step.Number(0), (int)step.Number(1)),
        "press" => Chain(Hand.PressKey(step.Rest), () => Rest(Settling)),
        _ => Picture(step.Rest),
    };

    private static IEnumerator<Wait> Rest(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
    }

    private static IEnumerator<Wait> Show(string window)
    {
        if (WindowPreview.Show(window) is { } problem)
            throw new TourFailure(problem);
        yield return Wait.RealSeconds(Settling);
    }

    private static IEnumerator<Wait> Resize(int width, int height)
    {
        Application.SetDisplayMode(new DisplayMode(width, height, FullScreen: false));
        return Chain(
            Until(() => Application.ScreenSize == new Vector2(width, height), () => $"The window is {Application.ScreenSize} large."),
            () => Rest(Settling));
    }

    private IEnumerator<Wait> Picture(string name)
    {
        yield return Wait.RealSeconds(Settling);
        while (Loads.AreRunning)
            yield return Wait.Frame;
        // What came last is drawn at the end of this frame.
        yield return Wait.Frame;
        Hand.TakePicture(Path.Combine(folder, name + ".png"));
        // The clock of this frame still stands where it was before the picture, and a wait would count from there.
        yield return Wait.Frame;
    }

    private IEnumerator<Wait> Click(string name) =>
        Chain(MoveTo(name), () => Until(() => !PointerEvents.IsTooEarly(), () => $"{name} never stays in its place."),
            () => Hand.Press(), () => Hand.Release());

    /// <summary>Reads the cards of the guide, and taps where its arrow points.</summary>
    private IEnumerator<Wait> Follow(int times, string pictures)
    {
        const string card = "continueButton";
        const string arrow = "tutorialOverlay";
        for (var i = 1; i <= times; i++)
        {
            var reading = Until(() => Elements.Find(card) != null || Elements.Find("tutorialMaskButton") != null,
                () => "The guide shows nothing.");
            while (reading.MoveNext())
                yield return reading.Current;
            // Longer than the window needs to open and the camera to arrive.
            yield return Wait.RealSeconds(0.7f);
            var look = pictures == "" ? Rest(0) : Picture($"{pictures}-{i:00}");
            while (look.MoveNext())
                yield return look.Current;
            var tap = Elements.Find(card) != null ? Click(card)
                : Elements.Find(arrow) is { Transform: UIRect place }
                    && PointerPlace.ToPixel(place, place.Rect.Centre) is { } pixel ? Tap(pixel)
                : Rest(0);
            while (tap.MoveNext())
                yield return tap.Current;
            yield return Wait.RealSeconds(Settling);
        }
    }

    private static IEnumerator<Wait> Tap(Vector2 pixel) => Chain(Hand.Move(pixel), () => Hand.Press(), () => Hand.Release());

    private IEnumerator<Wait> Drag(string name, Vector2 way)
    {
        const int stepCount = 12;
        var start = default(Vector2);
        var moves = Enumerable.Range(1, stepCount).Select(i => (Func<IEnumerator<Wait>>)(() => Hand.Move(start + (way * i / stepCount))));
        return Chain(MoveTo(name, place => start = place), [() => Hand.Press(), .. moves, () => Hand.Release()]);
    }

    private IEnumerator<Wait> Wheel(string name, int notches) =>
        Chain(MoveTo(name), () => Hand.Wheel(notches), () => Rest(Settling));

    private static IEnumerator<Wait> Expect(string name, string text)
    {
        string? seen = null;
        return Until(
            () =>
            {
                seen = Elements.Find(name)?.GetInChildren<Label>()?.Text;
                return text == "" ? Elements.Find(name) != null : seen?.Contains(text, StringComparison.Ordinal) == true;
            },
            () => seen == null ? $"There is no {name} with a text." : $"{name} says '{seen}'.");
    }

    /// <summary>Waits until the player could touch the element, then moves the pointer there.</summary>
    private IEnumerator<Wait> MoveTo(string name, Action<Vector2>? tell = null)
    {
        var place = default(Vector2);
        return Chain(
            Find(name, o =>
            {
                place = Elements.Reach(o);
                tell?.Invoke(place);
            }, live == null ? Patience : LivePatience),
            () => Hand.Move(place));
    }

    /// <param name="name">Of the element.</param>
    /// <param name="use">Throws an InvalidOperationException while the element is not ready.</param>
    /// <param name="patience">For how many seconds it is looked for.</param>
    private static IEnumerator<Wait> Find(string name, Action<SceneObject> use, float patience = Patience)
    {
        string? problem = null;
        return Until(
            () =>
            {
                if (Elements.Find(name) is not { } found)
                    return false;
                try
                {
                    use(found);
                    return true;
                }
                catch (InvalidOperationException e)
                {
                    problem = e.Message;
                    return false;
                }
            },
            () => problem ?? Elements.TellMissing(name), patience);
    }

    private static IEnumerator<Wait> Until(Func<bool> test, Func<string> problem, float patience = Patience)
    {
        var end = Clock.RealTime + patience;
        while (!test())
        {
            if (Clock.RealTime > end)
                throw new TourFailure(problem());
            yield return Wait.Frame;
        }
    }

    /// <summary>One after the other; each begins when the one before has ended.</summary>
    private static IEnumerator<Wait> Chain(IEnumerator<Wait> first, params Func<IEnumerator<Wait>>[] others)
    {
        while (first.MoveNext())
            yield return first.Current;
        foreach (var other in others)
        {
            var next = other();
            while (next.MoveNext())
                yield return next.Current;
        }
    }
}

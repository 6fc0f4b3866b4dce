/*
 * Films the city, either by moving a camera or by letting the structures grow, while the player's
 * camera control and the HUD are off. HandleFrame reads the keys, sets the mode and toggles
 * between BeginCapture and EndCapture. The two flight routines only set targetDirection;
 * UpdateCapturing turns currentHeading towards it and moves the transform each frame. Controlled
 * needs no routine and reads the axes instead. The growing city ends by itself, a flight by a key,
 * by ToggleCaptureState or when the component is disabled.
 */
using static Solvane.Widgets.Localization.SlotType;

namespace Solvane.Game.Developer;

public enum CaptureCameraState
{
    Idle = 0,
    Capturing = 1,
}

public enum CaptureCameraMode
{
    Random = 0,
    Fixed = 1,
    Controlled = 2,

    /// <summary>The camera rests, and the city grows.</summary>
    None = 3,
}

/// <summary>One leg of a flight.</summary>
public readonly record struct CaptureCameraPhase(Vector3 direction, float duration);

/// <summary>
/// Flies the camera beside it for a film, without the HUD. B wanders, N flies the same way each time, M follows the arrow keys, and / lets
/// the city grow; the same key ends it. Comma and full stop change the speed. The player's own keys rest meanwhile.
/// </summary>
public sealed class WorldCameraCapture : Component
{
    private const float DefaultCameraSpeed = 80;
    private const float CameraTurnSpeed = 10;
    private const float MinTravelTime = 1;
    private const float MaxTravelTime = 3;
    private const float SpeedStep = 10;
    private const float SecondsOfStep = 0.8f;
    /// <summary>
    /// A pause follows steps 0 to 20 only, so the growing city takes about 21 * 0.8 = 16.8 seconds
    /// at most, however many structures there are.
    /// </summary>
    private const int LastStepWithPause = 21;

    private static readonly (KeyCode Key, CaptureCameraMode Mode)[] keys =
    [
        (KeyCode.B, CaptureCameraMode.Random),
        (KeyCode.N, CaptureCameraMode.Fixed),
        (KeyCode.M, CaptureCameraMode.Controlled),
        (KeyCode.Slash, CaptureCameraMode.None),
    ];

    /// <summary>Once around the middle.</summary>
    private static readonly CaptureCameraPhase[] fixedCameraPhases =
        [new(new(1, 0, 0), 4), new(new(0, 0, 1), 3), new(new(-1, 0, 0), 4), new(new(0, 0, -1), 3)];

    /// <summary>The levels that the structures are shown with, one after the other.</summary>
    private static readonly int[] shownLevels = [7, 14, 18, 22];

    /// <summary>The plots that grow, from the edge of the city and back to it.</summary>
    private static readonly (SlotType Slot, int Position)[] shownPlots =
    [
        (Exterior, 23), (Exterior, 13), (Exterior, 12), (Network, 0),
        (Exterior, 22), (Exterior, 15), (Exterior, 14),
        (Exterior, 11), (Exterior, 10), (Turrets, 0), (Turrets, 3),
        (Exterior, 16), (Exterior, 8), (Exterior, 9), (Factory, 0), (Factory, 1), (Factory, 2),
        (Exterior, 17), (Wall, 0), (Interior, 6), (Interior, 7), (Interior, 10), (Interior, 11),
        (Headquarters, 0), (Interior, 5), (Interior, 4), (Interior, 8), (Interior, 9),
        (Exterior, 6), (Exterior, 7), (Exterior, 18), (Exterior, 19), (Interior, 1), (Interior, 2), (Barracks, 2),
        (Barracks, 0), (Barracks, 1), (Exterior, 20), (Exterior, 21), (Interior, 0), (Interior, 3),
        (Turrets, 0), (Turrets, 1), (Airstrip, 0),
        (Exterior, 5), (Exterior, 4), (Exterior, 2), (Exterior, 0),
        (Exterior, 1), (Exterior, 3),
    ];

    /// <summary>
    /// Starts as Random, the zero value, so a call of ToggleCaptureState before any key was pressed
    /// begins a random flight.
    /// </summary>
    private CaptureCameraMode cameraMode;
    private int nextPhaseID;
    private Vector3 targetDirection = new(1, 0, -1);
    private Vector3 currentHeading = new(1, 0, -1);
    private float currentHorizontal;
    private float currentVertical;

    /// <summary>
    /// The player's keybindings are off as long as this component is enabled, not only during a
    /// flight, and come back when it is disabled.
    /// </summary>
    public WorldCameraCapture() =>
        WhileEnabled(() => KeybindingsManager.instance?.Enabled = false, () => KeybindingsManager.instance?.Enabled = true);

    public CaptureCameraState cameraState { get; private set; }

    /// <summary>In units a second.</summary>
    public float trackingCameraSpeed { get; private set; } = DefaultCameraSpeed;

    public void ToggleCaptureState()
    {
        if (cameraState == CaptureCameraState.Capturing)
            EndCapture();
        else
            BeginCapture();
    }

    protected override void HandleStarted() => Application.VerticalSync = true;

    protected override void HandleDisabled()
    {
        if (cameraState == CaptureCameraState.Capturing)
            EndCapture();
    }

    protected override void HandleFrame()
    {
        // Steps of 10 from 80 lead down to 20, as 30 is still above 21 and 20 is not, and up to
        // 300. The keys also work before a flight, which then starts at that speed; EndCapture
        // returns to 80.
        if (Input.Up(KeyCode.Comma) && trackingCameraSpeed > 21)
            trackingCameraSpeed -= SpeedStep;
        if (Input.Up(KeyCode.Period) && trackingCameraSpeed < 300)
            trackingCameraSpeed += SpeedStep;
        foreach (var (key, mode) in keys)
        {
            if (!Input.Up(key))
                continue;
            // The mode is set first because BeginCapture reads it. During a capture each of the
            // four keys ends it, whatever its mode, and a second press is needed to start another.
            cameraMode = mode;
            ToggleCaptureState();
            break;
        }

        if (cameraState != CaptureCameraState.Capturing)
            return;
        if (cameraMode is CaptureCameraMode.Random or CaptureCameraMode.Fixed)
            UpdateCapturing();
        else if (cameraMode == CaptureCameraMode.Controlled)
            UpdateCapturingControlled();
    }

    private static Vector3 MoveTowards(Vector3 from, Vector3 to, float most)
    {
        Vector3 way = to - from;
        // Within reach it returns the goal itself. That prevents overshooting and keeps a way of
        // length zero out of Normalize, which would give NaN.
        return way.Length() <= most ? to : from + (Vector3.Normalize(way) * most);
    }

    private static float MoveTowards(float from, float to, float most) => from + Math.Clamp(to - from, -most, most);

    private void BeginCapture()
    {
        cameraState = CaptureCameraState.Capturing;
        GivePlayer(control: false);
        switch (cameraMode)
        {
            case CaptureCameraMode.Random:
                StartRoutine(ChooseNewRandomDirection());
                break;
            case CaptureCameraMode.Fixed:
                StartRoutine(GetNextPhaseDirection());
                break;
            case CaptureCameraMode.None:
                // ShowFirstLooks runs as the argument is worked out, so the structures are back at
                // level 1 before the routine takes its first step. Its count becomes the number of
                // steps.
                StartRoutine(PopAndUpgradeStructuresNonRows(ShowFirstLooks()));
                break;
        }
    }

    private void EndCapture()
    {
        cameraState = CaptureCameraState.Idle;
        // The flight routines loop without end and stop only here. One left running would go on
        // changing targetDirection during the next flight.
        StopRoutines();
        GivePlayer(control: true);
        (nextPhaseID, trackingCameraSpeed) = (0, DefaultCameraSpeed);
    }

    private void GivePlayer(bool control)
    {
        Object.Get<CameraController>()?.Enabled = control;
        CoreCanvasScene.Current?.GetCanvas().Enabled = control;
    }

    private IEnumerator<Wait> ChooseNewRandomDirection()
    {
        while (true)
        {
            targetDirection = new Vector3(Chance.Range(-1, 1), 0, Chance.Range(-1, 1));
            yield return Wait.Seconds(Chance.Range(MinTravelTime, MaxTravelTime));
        }
    }

    private IEnumerator<Wait> GetNextPhaseDirection()
    {
        while (true)
        {
            CaptureCameraPhase phase = fixedCameraPhases[nextPhaseID];
            targetDirection = phase.direction;
            // Moved on before the wait, and back to the first leg after the last: (3 + 1) % 4 = 0.
            nextPhaseID = (nextPhaseID + 1) % fixedCameraPhases.Length;
            yield return Wait.Seconds(phase.duration);
        }
    }

    private void UpdateCapturing()
    {
        // Scaling to length 1 lets a drawn direction decide the way but not the speed: (0.3, 0,
        // 0.4) becomes (0.6, 0, 0.8). A direction of almost no length cannot be scaled, so it
        // counts as zero and the camera comes to rest.
        Vector3 wanted = targetDirection.Length() > 0.00001f ? Vector3.Normalize(targetDirection) : Vector3.Zero;
        // The heading changes in a straight line by 10 a second. A full reversal therefore passes
        // through zero and takes 2 / 10 = 0.2 seconds, in which the camera slows down and picks up
        // again.
        currentHeading = MoveTowards(currentHeading, wanted, CameraTurnSpeed * Clock.Delta);
        Transform.Position += currentHeading * trackingCameraSpeed * Clock.Delta;
    }

    private void UpdateCapturingControlled()
    {
        currentHorizontal = MoveTowards(currentHorizontal, Input.Axis("Horizontal"), CameraTurnSpeed * Clock.Delta);
        // The vertical axis counts half as much as the horizontal one. Both ease by 10 a second,
        // so from 0 to 1 takes 0.1 seconds.
        currentVertical = MoveTowards(currentVertical, 0.5f * Input.Axis("Vertical"), CameraTurnSpeed * Clock.Delta);
        Transform.Position += new Vector3(currentHorizontal, 0, currentVertical) * trackingCameraSpeed * Clock.Delta;
    }

    /// <summary>Only the pictures change: the player's structures keep their levels.</summary>
    private static int ShowFirstLooks()
    {
        List<Structure> structures = [.. Player.GetCurrentHome()?.GetStructures() ?? []];
        foreach (Structure structure in structures)
        {
            if (SlotController.GetSlotController()?.Get(structure) is not { } plot)
                continue;
            plot.ClearConstruction();
            plot.SpawnStructure(structure, level: 1);
        }

        return structures.Count;
    }

    private IEnumerator<Wait> PopAndUpgradeStructuresNonRows(int maxStructures)
    {
        // Each of the first four steps brings the shown plots to the next level, 7, 14, 18 and 22;
        // later steps only wait. With 2 structures it ends after level 14, with none at once.
        for (int spawned = 0; spawned < maxStructures; spawned++)
        {
            if (spawned < shownLevels.Length)
            {
                foreach ((SlotType slot, int position) in shownPlots)
                    LevelStructure(slot, position, shownLevels[spawned]);
            }

            if (spawned < LastStepWithPause)
                yield return Wait.Seconds(SecondsOfStep);
        }

        // Nothing may follow this call, as it also stops the routine that it is made from.
        EndCapture();
    }

    /// <summary>A plot that this city has not built on stays as it is.</summary>
    private static void LevelStructure(SlotType slot, int position, int level)
    {
        if (SlotController.GetSlotController()?.Get(slot, position) is not { StructureObject: { } shown } plot
            || shown.GetStructure() is not { } structure)
            return;
        plot.SpawnStructure(structure, level);
        plot.Poke();
    }
}

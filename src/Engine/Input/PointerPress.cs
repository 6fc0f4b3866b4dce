/*
 * Keeps the state of one button between frames, and RunFrame drives it: Press finds the objects
 * that take the press, the click and the drag, Drag turns movement into a drag, and Release ends
 * either with a click or with the end of the drag. One PointerEvent is reused for all calls, so a
 * handler that keeps it sees later values.
 */
namespace Solvane.Engine;

/// <summary>Follows one mouse button from press to release: a click, or a drag once it has moved far enough.</summary>
internal sealed class PointerPress(PointerButton button)
{
    private readonly PointerEvent e = new() { Button = button };
    private SceneObject? pressed;
    private SceneObject? draggable;
    private bool isDown;

    /// <summary>What a release on it will click.</summary>
    public SceneObject? Clickable { get; set; }

    public void RunFrame(Vector2 pointer, SceneObject? top, bool wentDown, bool wentUp, bool isCancelled)
    {
        // Needs the position of the last frame, so it comes before the next line overwrites that.
        e.Delta = pointer - e.Position;
        (e.Position, e.Hit) = (pointer, top);
        if (wentDown)
            Press();
        if (isDown)
            Drag();
        // Checked after Press, so a button that goes down and up within one frame still gets both
        // calls.
        if (isDown && (wentUp || isCancelled))
            Release(!isCancelled);
    }

    public void Reset()
    {
        (pressed, Clickable, draggable, isDown) = (null, null, null, false);
        (e.Hit, e.Pressed, e.IsDragging) = (null, null, false);
    }

    private void Press()
    {
        isDown = true;
        (e.PressPosition, e.Delta, e.IsDragging, e.DragsAtOnce, e.Pressed) = (e.Position, default, false, false, e.Hit);
        RecentPlaces.NotePress(e.Hit);
        if (button == PointerButton.Left)
            Selection.SelectPressed(e.Hit);
        // A press on nothing still counts as down, but leaves no object to call.
        if (e.Hit == null)
            return;
        pressed = PointerTargets.Find<IPointerDown>(e.Hit);
        Clickable = PointerTargets.FindClickable(e.Hit, e.Position);
        draggable = PointerTargets.Find<IDrag>(e.Hit);
        PointerTargets.Call<IPointerDown>(pressed, e, static (c, e) => c.OnPointerDown(e));
        PointerTargets.Call<IPotentialDrag>(draggable, e, static (c, e) => c.OnPotentialDrag(e));
    }

    private void Drag()
    {
        if (draggable == null || e.Delta == default)
            return;
        if (!e.IsDragging)
        {
            if (!e.DragsAtOnce && Vector2.Distance(e.Position, e.PressPosition) < Input.DragThreshold)
                return;
            e.IsDragging = true;
            // Without this, a drag that ends on the object where it began could leave a click
            // pending.
            Clickable = null;
            // What is dragged along with the list under it is not pressed any more.
            if (pressed != draggable)
                LetGo();
            PointerTargets.Call<IBeginDrag>(draggable, e, static (c, e) => c.OnBeginDrag(e));
        }

        PointerTargets.Call<IDrag>(draggable, e, static (c, e) => c.OnDrag(e));
    }

    private void Release(bool mayClick)
    {
        isDown = false;
        // Pointer up comes before end drag or click, and does nothing if the drag has already let
        // go.
        LetGo();
        if (e.IsDragging)
        {
            PointerTargets.Call<IEndDrag>(draggable, e, static (c, e) => c.OnEndDrag(e));
            // Cleared only after the call, so handlers of the end still see IsDragging set.
            e.IsDragging = false;
        }
        else if (mayClick && Clickable != null && e.Hit != null && PointerTargets.Find<IPointerClick>(e.Hit) == Clickable)
        {
            RecentPlaces.NoteClick(e.Position);
            PointerTargets.Call<IPointerClick>(Clickable, e, static (c, e) => c.OnPointerClick(e));
        }

        (pressed, Clickable, draggable) = (null, null, null);
    }

    private void LetGo()
    {
        PointerTargets.Call<IPointerUp>(pressed, e, static (c, e) => c.OnPointerUp(e));
        pressed = null;
    }
}

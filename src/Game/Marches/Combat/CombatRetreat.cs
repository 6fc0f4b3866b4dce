namespace Solvane.Game.Marches;

/// <summary>An arrow that shows where the beaten side goes.</summary>
public sealed class CombatRetreat : Component
{
    private const float LifeTime = 2;
    private const float WaitTime = 1;
    private static readonly Vector2 move = new(60, -80);

    [Wired] private UIRect arrowPivot = null!;

    /// <param name="from">Where the side's hero stands.</param>
    /// <param name="isAttacker">Attackers go back to the left.</param>
    public void Point(Vector2 from, bool isAttacker)
    {
        UIRect!.AnchoredPosition = from;
        if (isAttacker)
            arrowPivot.LocalAngles = new Vector3(0, 0, 180);
        UIRect.AnchoredTo(from + (isAttacker ? -move : move), LifeTime - WaitTime).Eased(Ease.InQuad).Delay(WaitTime);
        SceneObject.Destroy(Object, LifeTime);
    }
}

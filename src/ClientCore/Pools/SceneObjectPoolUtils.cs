namespace Solvane.ClientCore.Pools;

public static class SceneObjectPoolUtils
{
    /// <summary>Fills an element of a list anew.</summary>
    public delegate void ReuseObject(SceneObject sceneObject, int index);

    /// <summary>Adds an element to the list, from the pool.</summary>
    public delegate void RequestFromPool(int index);

    /// <summary>Lets a list have exactly so many elements, and uses again those it has.</summary>
    public static void Recycle(
        IPool pool, List<SceneObject>? elements, int targetCount, ReuseObject reuseFunc, RequestFromPool fromPoolFunc)
    {
        int present = elements?.Count ?? 0;
        for (int i = 0; i < Math.Min(present, targetCount); i++)
            reuseFunc(elements![i], i);
        for (int i = targetCount; i < present; i++)
            pool.Free(elements![i]);
        if (targetCount < present)
            elements!.RemoveRange(targetCount, present - targetCount);
        for (int i = present; i < targetCount; i++)
            fromPoolFunc(i);
    }
}

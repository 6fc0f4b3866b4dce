namespace Solvane.Widgets;

/// <summary>What players drag comes in tens, unless there is little of it.</summary>
public static class DraggedAmount
{
    private const int Precision = 10;
    private const int RoundUpThreshold = 5;
    private const int RoundingThreshold = 100;

    /// <summary>All of it can be had, whatever its last digit.</summary>
    public static long Round(long amount, long maximum)
    {
        if (maximum <= RoundingThreshold || amount >= maximum)
            return Math.Min(amount, maximum);
        long rest = amount % Precision;
        return Math.Min(amount + (rest < RoundUpThreshold ? -rest : Precision - rest), maximum);
    }
}

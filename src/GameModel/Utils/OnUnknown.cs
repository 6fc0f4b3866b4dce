namespace Solvane.GameModel.Utils;

/// <summary>What a table answers for input that it does not hold.</summary>
/// <remarks>"{0}" in a message stands for the input.</remarks>
public static class OnUnknown
{
    public static OnUnknown<TAnswer> Throw<TAnswer>(string message) =>
        new(input => throw new ArgumentException(string.Format(message, input)));

    public static OnUnknown<TAnswer> Warn<TAnswer>(string message, TAnswer answer) => new(input =>
    {
        FrameworkLogger.Warning(string.Format(message, input));
        return answer;
    });

    public static OnUnknown<TAnswer> Error<TAnswer>(string message, TAnswer answer) => new(input =>
    {
        FrameworkLogger.Error(string.Format(message, input));
        return answer;
    });

    /// <summary>Answers without a word.</summary>
    public static OnUnknown<TAnswer> Answer<TAnswer>(TAnswer answer) => new(_ => answer);
}

/// <summary>A policy made by <see cref="OnUnknown"/>.</summary>
public readonly struct OnUnknown<TAnswer>(Func<object?, TAnswer> answer)
{
    private readonly Func<object?, TAnswer>? answer = answer;

    internal bool IsSet => answer != null;

    internal TAnswer For(object? input) => answer!(input);
}

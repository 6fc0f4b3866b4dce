namespace Solvane.ClientFramework.Net;

/// <summary>Which commands go first where several wait to be sent.</summary>
public enum NetCommandHaste
{
    /// <summary>It passes no other one by itself, and none passes it.</summary>
    Ordinary = 0,

    /// <summary>It only asks for something that can as well be answered after what the player orders meanwhile.</summary>
    Patient = 1,

    /// <summary>The player waits for it. It passes patient ones, with all that has to go before it.</summary>
    Urgent = 2,
}

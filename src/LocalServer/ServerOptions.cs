using System.Reflection;

namespace Solvane.LocalServer;

/// <summary>The settings of one local server.</summary>
public sealed class ServerOptions
{
    /// <summary>Where accounts and worlds are kept.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Where design data, languages and bundles lie; without it the server offers none.</summary>
    public string? ContentFolder { get; init; }

    /// <summary>0 takes a free port.</summary>
    public int HttpPort { get; init; }

    /// <inheritdoc cref="HttpPort"/>
    public int LinkPort { get; init; }

    /// <summary>Told to clients, which fetch all content anew when it changes.</summary>
    public string Version { get; init; } = "15.5.0";

    /// <summary>Clients with a lower one are told to update.</summary>
    public int Protocol { get; init; } = LinkProtocol.Current;

    /// <summary>An event that was not acknowledged is sent again after this time.</summary>
    public TimeSpan EventRepeat { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>How many clients can be linked at once.</summary>
    public int MostLinks { get; init; } = 5000;

    /// <summary>How many of them may come from one address.</summary>
    public int MostLinksOfOne { get; init; } = 2500;

    /// <summary>Where command handlers are looked for.</summary>
    public IReadOnlyList<Assembly> CommandAssemblies { get; init; } = [typeof(CommandHandler).Assembly];

    /// <summary>Decides what stands where in a new world.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>A live server takes no payments in its own store, where nothing costs money.</summary>
    public ServerType Type { get; init; } = ServerType.Dev;

    /// <summary>Players begin on empty ground, where the tutorial builds the city with them; else their city stands already.</summary>
    public bool HasTutorial { get; init; }

    /// <summary>Players begin with a grown city and a bit of everything.</summary>
    public bool HasSamplePlayer { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public ServerSwitches Switches { get; init; } = new();
}

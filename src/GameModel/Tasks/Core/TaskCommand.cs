namespace Solvane.GameModel.Tasks;

/// <summary>Writes a task's command: its path, then its parameters in the order in which they are added.</summary>
/// <example><code>
/// TaskCommand.City("march").Uid("city_uid", city.UniqueIdObject).Add("x", x).Units(units).Recoverable().Build();
/// </code></example>
public sealed class TaskCommand
{
    private readonly string path;
    private readonly HttpPostParamBuilder parameters = new();
    private UniqueIdObject? awaited;
    private bool recoverable;

    private TaskCommand(string path) => this.path = path;

    /// <summary>A command by its whole path.</summary>
    public static TaskCommand Of(string path) => new(path);

    public static TaskCommand Event(string verb) => new(CommandInterface.Event + verb);

    public static TaskCommand Carrier(string verb) => new(CommandInterface.Carrier + verb);

    public static TaskCommand City(string verb) => new(CommandInterface.City + verb);

    public static TaskCommand Player(string verb) => new(CommandInterface.Player + verb);

    public static TaskCommand Structure(string verb) => new(CommandInterface.Structure + verb);

    public static TaskCommand Research(string verb) => new(CommandInterface.Research + verb);

    public static TaskCommand Hero(string verb) => new(CommandInterface.Hero + verb);

    public static TaskCommand Alliance(string verb) => new(CommandInterface.Alliance + verb);

    public static TaskCommand Cache(string verb) => new(CommandInterface.Cache + verb);

    public static TaskCommand Mission(string verb) => new(CommandInterface.Mission + verb);

    public static TaskCommand Preference(string verb) => new(CommandInterface.Preference + verb);

    public static TaskCommand Realm(string verb) => new(CommandInterface.Realm + verb);

    public static TaskCommand March(string verb) => new(CommandInterface.March + verb);

    public static TaskCommand Challenge(string verb) => new(CommandInterface.Challenge + verb);

    public static TaskCommand Channel(string verb) => new(CommandInterface.Channel + verb);

    public static TaskCommand BattlePass(string verb) => new(CommandInterface.BattlePass + verb);

    /// <summary>A missing text is left out with a warning.</summary>
    public TaskCommand Add(string key, string? value)
    {
        parameters.AddParam(key, value);
        return this;
    }

    public TaskCommand Add(string key, long value)
    {
        parameters.AddParam(key, value);
        return this;
    }

    public TaskCommand Add(string key, bool value)
    {
        parameters.AddParam(key, value);
        return this;
    }

    /// <summary>The same key once for each value; it ends in "[]".</summary>
    public TaskCommand AddEach<T>(string key, IEnumerable<T> values)
    {
        parameters.AddArrayParam(key, values);
        return this;
    }

    public TaskCommand Optional(string key, string? value, bool when) => when ? Add(key, value) : this;

    public TaskCommand Optional(string key, long value, bool when) => when ? Add(key, value) : this;

    /// <summary>"1", or nothing at all.</summary>
    public TaskCommand Flag(string key, bool when) => when ? Add(key, true) : this;

    /// <summary>
    /// The id of something that the server may not have numbered yet; then the command waits until it has.
    /// </summary>
    public TaskCommand Uid(string key, UniqueIdObject id)
    {
        if (!id.HasUniqueId())
        {
            if (awaited is not null && !ReferenceEquals(awaited, id))
                throw new InvalidOperationException($"{path} names two things that have no number yet, but can wait for one only.");
            awaited = id;
        }

        return Add(key, id.GetUniqueIdString());
    }

    public TaskCommand Units(IEnumerable<(string Subtype, long Quantity)> units) => Pairs("unit", units);

    public TaskCommand Currencies(IEnumerable<(string Subtype, long Quantity)> currencies) => Pairs("currency", currencies);

    /// <summary>Carriers with the stats that are switched on in them.</summary>
    public TaskCommand Carriers(IReadOnlyList<AssignedCarrier>? carriers)
    {
        for (int i = 0; i < carriers?.Count; i++)
        {
            Add("carrier_ids[]", carriers[i].id);
            foreach (ActiveStat stat in carriers[i].activeStats)
                Add("active_stats[]", $"{i}.{stat.TargetSubtype}");
        }

        return this;
    }

    /// <summary>
    /// The task copes with the server's answer that client and server are out of step, which otherwise reloads the game. Servers that ask
    /// for the moment of each order decide by themselves who has to load anew.
    /// </summary>
    public TaskCommand Recoverable()
    {
        recoverable = true;
        return this;
    }

    /// <param name="subject"><inheritdoc cref="NetCommand.Subject" path="/summary"/></param>
    public NetCommand Build(object? subject = null)
    {
        var command = new NetCommand(path, parameters.ToString(), recoverable) { Subject = subject };
        if (awaited is not null)
            command.Prerequisite = new UniqueIdPrerequisite(command, awaited);
        return command;
    }

    private TaskCommand Pairs(string kind, IEnumerable<(string Subtype, long Quantity)> pairs)
    {
        foreach (var (subtype, quantity) in pairs)
            Add(kind + "_subtypes[]", subtype).Add(kind + "_quantities[]", quantity);
        return this;
    }
}

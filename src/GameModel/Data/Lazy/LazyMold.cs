/*
 * Parse decides between a short reference and a whole document, and the constructor it picks fixes
 * how GetMold later gets its result. A whole document is there from the start, a plain reference
 * fetches the template, and one with a quantity clones it and sets quantity and level on the
 * clone. The result is kept in mold. Write turns the reference back into the form it was read
 * from.
 */
namespace Solvane.GameModel.Data;

/// <summary>
/// A document's reference to a template, looked up when it is first used. A plain one hands out the shared template itself;
/// one with a quantity owns a copy that carries it.
/// </summary>
public sealed class LazyMold<T>
    where T : JsonGameMold, new()
{
    private readonly MoldManager moldManager;
    private readonly string? subtype;
    private readonly bool quantifiable;
    private readonly long quantity;
    private readonly bool hasLevel;
    private readonly int level;
    /// <summary>
    /// True when the level came without a quantity, so that Write does not add one the source never
    /// had.
    /// </summary>
    private bool levelAlone;
    private T? mold;

    public LazyMold(MoldManager registry, T mold) => (moldManager, this.mold) = (registry.Final, mold);

    public LazyMold(MoldManager registry, string subtype) => (moldManager, this.subtype) = (registry.Final, subtype);

    public LazyMold(MoldManager registry, string subtype, long quantity)
        : this(registry, subtype) => (quantifiable, this.quantity) = (true, quantity);

    public LazyMold(MoldManager registry, string subtype, long quantity, int level)
        : this(registry, subtype, quantity) => (hasLevel, this.level) = (true, level);

    /// <summary>Whether the reference came with a whole document of its own.</summary>
    public bool IsWhole => subtype == null;

    public string? GetSubtype() => mold?.subtype ?? subtype;

    /// <summary>
    /// A failed lookup leaves mold null, so the next call looks again. The plain path returns an
    /// object that others share; do not change it.
    /// </summary>
    public T? GetMold() => mold ??= quantifiable ? CreateCopy() : GetTemplate();

    /// <summary>A reference when the object holds just what one may hold, else a whole document; null for anything but an object.</summary>
    public static LazyMold<T>? Parse(MoldManager registry, JsonData? json, bool isMold, bool quantifiable, bool levelable)
    {
        var value = new DocumentValue(json);
        return Parse(registry, ref value, isMold, quantifiable, levelable);
    }

    internal static LazyMold<T>? Parse(MoldManager registry, ref DocumentValue value, bool isMold, bool quantifiable, bool levelable)
    {
        if (!value.IsObject)
            return null;
        DocumentValue.Level at = value.Enter();
        // Tries to get the subtype before the loop; the loop still accepts one that comes later
        // among the members.
        string? subtype = value.TakeSubtype(ref at);
        long? quantity = null;
        int? level = null;
        bool others = false;
        while (value.NextMember(ref at, out string? name))
        {
            // The first subtype found wins. Interning lets repeated subtypes share one string.
            if (name == "subtype")
                subtype ??= value.LenientText(warn: false) is { } late ? string.Intern(late) : null;
            else if (name == "quantity" && quantifiable)
                quantity = value.LenientLong();
            else if (name == "level" && levelable)
                level = value.LenientInt();
            else
                others = true;
        }
        // One unknown member is enough to make it a whole document. A quantity counts as unknown
        // unless quantifiable is set, and a level unless levelable is. The value is then read
        // again from its start, since the loop has already moved past its members.
        if (others || subtype == null)
            return value.Again(in at).ParseBaseObject<T>(registry, isMold) is { } whole ? new LazyMold<T>(registry, whole) : null;
        // With a subtype and level 3 alone, the quantity becomes 1 and levelAlone is set, so Write
        // gives back just subtype and level.
        if (level != null)
            return new LazyMold<T>(registry, subtype, quantity ?? 1, level.Value) { levelAlone = quantity == null };
        return quantity != null ? new LazyMold<T>(registry, subtype, quantity.Value) : new LazyMold<T>(registry, subtype);
    }

    internal JsonData Write(KeyWriter writer)
    {
        // Without a subtype the mold was given to the constructor, so it cannot be null here. A
        // reference writes its own fields instead, so changes made to the copy from GetMold are
        // not written.
        JsonData json = subtype == null ? writer.Write(mold!) : new JsonData { ["subtype"] = subtype };
        if (quantifiable && !levelAlone)
            json["quantity"] = quantity;
        if (hasLevel)
            json["level"] = level;
        return json;
    }

    private T? GetTemplate()
    {
        var template = moldManager.GetMold<T>(subtype);
        if (template == null)
            FrameworkLogger.Error("Unable to find mold with subtype: " + subtype);
        return template;
    }

    private T? CreateCopy()
    {
        // Clones because quantity and level are set below, and setting them on the shared template
        // would change it for all its users.
        var copy = moldManager.CloneMold<T>(subtype);
        // On a template that takes no quantity, 1 is dropped silently, while 5 logs an error; the
        // copy is returned either way.
        if (copy is IQuantifiable item)
            item.SetQuantity(quantity);
        else if (copy != null && quantity > 1)
            FrameworkLogger.Error("Mold is not quantifiable: " + subtype);
        if (hasLevel && copy is ILevelableItem levelable)
            levelable.SetLevel(level);
        return copy;
    }
}

using System.Globalization;

namespace Solvane.GameModel.Data;

/// <summary>The id of something the client may have made before the server numbered it.</summary>
public sealed class UniqueIdObject
{
    /// <summary>Stands in a command for an id that is not known yet.</summary>
    public static readonly string UniqueIdTag = "{uid}";

    public long uniqueId;
    public bool hasUniqueId;

    public UniqueIdObject()
    {
    }

    public UniqueIdObject(long id) => (uniqueId, hasUniqueId) = (id, true);

    /// <summary>Called each time an id is set.</summary>
    public event Action? UniqueIdEvent;

    /// <summary>The server has refused what it stands for, so no id will ever come.</summary>
    public bool IsRefused { get; private set; }

    // A missing left side differs from everything, another missing one included.
    public static bool operator ==(UniqueIdObject? left, object? right) => left is not null && left.Equals(right);

    public static bool operator !=(UniqueIdObject? left, object? right) => !(left == right);

    public void SetUniqueId(long id)
    {
        (uniqueId, hasUniqueId) = (id, true);
        UniqueIdEvent?.Invoke();
    }

    public void Refuse() => IsRefused = true;

    public void Reset() => (uniqueId, hasUniqueId) = (0, false);

    public bool HasUniqueId() => hasUniqueId;

    public long GetUniqueId() => uniqueId;

    public string GetUniqueIdString() => hasUniqueId ? uniqueId.ToString(CultureInfo.InvariantCulture) : UniqueIdTag;

    public override bool Equals(object? other) =>
        ReferenceEquals(this, other)
        || (other is UniqueIdObject { hasUniqueId: true } id && hasUniqueId && id.uniqueId == uniqueId);

    // Equal holders hash alike, whatever they hold.
    public override int GetHashCode() => hasUniqueId ? -1 : uniqueId.GetHashCode();
}

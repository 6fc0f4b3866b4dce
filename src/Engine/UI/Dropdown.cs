namespace Solvane.Engine;

/// <summary>Shows one of several options and opens a list of them.</summary>
public class Dropdown : Selectable
{
    private int index;

    public List<Option> Options { get; } = [];

    [Wired] public int Index
    {
        get => index;
        set
        {
            if (index == value)
                return;
            index = value;
            Changed.Raise(value);
        }
    }

    [Wired] public Label? Caption { get; set; }

    [Wired("onChanged")] public Signal<int> Changed { get; } = new();

    protected virtual void CreateList()
    {
    }

    protected virtual void DropList()
    {
    }
}

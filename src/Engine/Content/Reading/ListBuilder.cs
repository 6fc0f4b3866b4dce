using System.Collections;

namespace Solvane.Engine;

/// <summary>Fills an array or a list whose type is known only while running.</summary>
internal sealed class ListBuilder(Type type, Type element)
{
    private readonly IList values = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;

    public void Add(object value) => values.Add(value);

    public object Finish()
    {
        if (!type.IsArray)
            return values;
        var array = Array.CreateInstance(element, values.Count);
        values.CopyTo(array, 0);
        return array;
    }
}

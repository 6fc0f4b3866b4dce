/*
 * Turns a data file into one object per name, of the class its root element names, and hands the
 * same object to later calls until Reset.
 */
namespace Solvane.Engine;

/// <summary>Reads data files, whose root element names a class derived from <see cref="DataAsset"/>.</summary>
internal static class DataFiles
{
    private static readonly Dictionary<string, DataAsset> loaded = [];

    public static DataAsset? Read(Type type, string name, string path, ContentErrors errors)
    {
        if (!loaded.TryGetValue(name, out var asset))
        {
            if (ElementReader.Read(path, ContentFolder.Shown(path), errors) is not { } root)
                return null;
            if (ComponentTypes.Find(root.Name) is not { IsAbstract: false } found || !found.IsSubclassOf(typeof(DataAsset)))
            {
                errors.AddUnknown(root.Place, "There is no data class", root.Name, ComponentTypes.DataNames);
                return null;
            }

            // Stored before it is filled, so that a nested Read of the same name during the
            // filling gets this object instead of starting over. CreateInstance needs a
            // constructor without parameters.
            asset = loaded[name] = (DataAsset)Activator.CreateInstance(found)!;
            asset.Name = name;
            var values = new ValueBuilder(errors);
            values.FillRecord(asset, root, null, new TemplateScope(name, false, null));
            values.Finish();
        }

        // The object stays loaded when the wrong type was asked for.
        if (type.IsInstanceOfType(asset))
            return asset;
        errors.Add(new FilePlace(ContentFolder.Shown(path), 0, 0), $"This is a {asset.GetType().Name}, not a {type.Name}");
        return null;
    }

    public static void Reset() => loaded.Clear();
}

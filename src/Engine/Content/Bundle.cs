namespace Solvane.Engine;

/// <summary>An archive of pictures, sounds and texts that came from elsewhere. It holds no code and names no classes.</summary>
public sealed class Bundle
{
    private readonly Dictionary<string, string> files = [];
    private readonly Dictionary<(Type Type, string Name), object> loaded = [];

    private Bundle(string folder)
    {
        foreach (var path in Directory.EnumerateFiles(folder).Order(StringComparer.Ordinal))
        {
            if (Path.GetFileName(path) is not (BundleArchive.SpriteSettings or BundleArchive.Seal))
                files[Path.GetFileNameWithoutExtension(path)] = path;
        }
    }

    /// <summary>The files' names without their endings.</summary>
    public IReadOnlyCollection<string> Names => files.Keys;

    /// <summary>Opens an archive that was just downloaded.</summary>
    public static LoadOperation<Bundle> OpenAsync(byte[] data) => OpenAsync(() => BundleArchive.Unpack(data, null));

    public bool Contains(string name) => files.ContainsKey(name);

    /// <typeparam name="T">Sprite, Texture, AudioClip, string, byte[] or BundleManifest.</typeparam>
    /// <returns>Null when there is none of that name and kind. The same name gives the same object.</returns>
    public T? Load<T>(string name) where T : class
    {
        if (loaded.TryGetValue((typeof(T), name), out var known))
            return (T)known;
        if (!files.TryGetValue(name, out var path) || Read(typeof(T), name, path) is not T content)
            return null;
        loaded[(typeof(T), name)] = content;
        return content;
    }

    public LoadOperation<T> LoadAsync<T>(string name) where T : class
    {
        var operation = new LoadOperation<T>();
        if (operation is LoadOperation<Texture> texture && files.TryGetValue(name, out var path) && IsPicture(path))
            LoadTexture(name, path, texture);
        else
            Loads.Add(() => operation.Finish(() => Load<T>(name)));
        return operation;
    }

    /// <summary>Lets go of something loaded. The next load reads it anew.</summary>
    public void Release(object content)
    {
        foreach (var (key, value) in loaded)
        {
            if (ReferenceEquals(value, content))
                loaded.Remove(key);
        }

        (content as IDisposable)?.Dispose();
    }

    /// <param name="keepLoaded">What was loaded from it stays usable.</param>
    public void Close(bool keepLoaded)
    {
        if (!keepLoaded)
        {
            foreach (var content in loaded.Values)
                (content as IDisposable)?.Dispose();
        }

        loaded.Clear();
        files.Clear();
    }

    /// <param name="findFolder">Runs beside the main thread, and returns where the files are.</param>
    /// <param name="opened">Told before the operation is done.</param>
    internal static LoadOperation<Bundle> OpenAsync(Func<string> findFolder, Action? opened = null)
    {
        var operation = new LoadOperation<Bundle>();
        Loads.Beside(
            () => new Bundle(findFolder()),
            bundle => operation.Finish(() =>
            {
                if (bundle != null)
                    opened?.Invoke();
                return bundle;
            }),
            "A bundle cannot be opened");
        return operation;
    }

    private static bool IsPicture(string path) => Path.GetExtension(path) is ".png" or ".jpg";

    /// <summary>Reads beside the main thread, where a large picture would stop the frames.</summary>
    private void LoadTexture(string name, string path, LoadOperation<Texture> operation)
    {
        Loads.Beside(Read, Take, $"{path} cannot be read");

        Pixels? Read()
        {
            var pixels = Pixels.Decode(File.ReadAllBytes(path));
            pixels?.AddHalves();
            return pixels;
        }

        void Take(Pixels? pixels)
        {
            if (pixels == null)
                operation.Finish((Texture?)null);
            else
                TextureUpload.Start(pixels, texture => operation.Finish(texture == null ? null : Keep(name, texture)));
        }
    }

    /// <summary>The same name gives the same texture, though it may have been asked for twice.</summary>
    private Texture Keep(string name, Texture texture)
    {
        if (loaded.TryAdd((typeof(Texture), name), texture))
            return texture;
        texture.Dispose();
        return (Texture)loaded[(typeof(Texture), name)];
    }

    private static object? Read(Type type, string name, string path)
    {
        if (type == typeof(string))
            return File.ReadAllText(path);
        if (type == typeof(byte[]))
            return File.ReadAllBytes(path);
        if (type == typeof(BundleManifest))
            return BundleManifest.Read(File.ReadAllBytes(path));
        var isPicture = IsPicture(path);
        if (type == typeof(Sprite))
            return isPicture ? SpriteFiles.Read(name, path) : null;
        if (type == typeof(Texture))
            return isPicture ? Texture.FromFile(File.ReadAllBytes(path)) : null;
        if (type != typeof(AudioClip) || isPicture)
            return null;
        var errors = new ContentErrors();
        var clip = SoundFiles.Read(name, path, errors);
        errors.Log();
        return clip;
    }
}

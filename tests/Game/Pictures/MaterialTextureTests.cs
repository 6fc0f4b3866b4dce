/*
 * Checks how textures of materials are exchanged, against a small content directory that each test
 * instance writes for itself. The constructor writes materials, a set of swaps and one picture
 * before the host starts on that directory. One test loads the swaps from a packed bundle and
 * reverts them, the other changes the textures of a single mesh. Both tell textures apart by their
 * width: 96 is the material's own, 512 the other one.
 */
namespace Solvane.Game.Tests.Pictures;

public sealed class MaterialTextureTests : IDisposable
{
    private readonly string content = Directory.CreateTempSubdirectory().FullName;
    private readonly HeadlessHost host;

    public MaterialTextureTests()
    {
        // Ground begins without a texture and water with one, so that reverting is checked for
        // both.
        Write("materials/ground.xml", "<Material/>");
        Write("materials/water.xml", """<Material _Texture="own"/>""");
        // The second and third swaps for ground cannot succeed: one texture is not in the bundle,
        // and one bundle is not delivered. They must not undo the first swap.
        Write("data/Looks.xml", """
            <AssetBundleMaterialSet>
              <List field="swapMaterials">
                <Item targetMaterial="ground" bundleName="world" textureName="sharp"/>
                <Item targetMaterial="ground" bundleName="world" textureName="missing"/>
                <Item targetMaterial="ground" bundleName="never_came" textureName="sharp"/>
                <Item targetMaterial="water" bundleName="world" textureName="sharp"/>
              </List>
            </AssetBundleMaterialSet>
            """);
        Directory.CreateDirectory(Path.Combine(content, "sprites"));
        File.Copy(Path.Combine(Repository.Content, "sprites", "Currencies", "resource_food_flat.png"),
            Path.Combine(content, "sprites", "own.png"));
        host = HeadlessHost.Start(content: content);
    }

    public void Dispose()
    {
        // The host works on the directory, so it ends before the directory is deleted.
        host.Dispose();
        Directory.Delete(content, true);
    }

    [Fact]
    public void Materials_show_downloaded_textures_and_later_their_own_again()
    {
        LoadOperation<Bundle> opening = Bundle.OpenAsync(BundleArchive.Pack(
            [("sharp.png", File.ReadAllBytes(Path.Combine(Repository.Content, "sprites", "Sales", "sale_bg_newyear.png")))]));
        host.Until(() => opening.IsDone);
        var looks = Resources.Load<AssetBundleMaterialSet>("Looks")!;
        Assert.Equal((null, 96), Widths());

        // Again and again, as when the player goes to and fro.
        for (int times = 0; times < 2; times++)
        {
            Load(looks, opening.Result!);
            // Loading twice without reverting matters: if the second pass took the downloaded
            // texture for the material's own, reverting would leave ground and water at 512.
            Load(looks, opening.Result!);
            Assert.Equal((512, 512), Widths());
            looks.RevertTextures();
            Assert.Equal((null, 96), Widths());
        }
    }

    [Fact]
    public void A_mesh_changes_between_its_usual_and_its_larger_textures()
    {
        // The larger texture is found by the usual name with High behind it, so own has ownHigh
        // beside it.
        File.Copy(Path.Combine(Repository.Content, "sprites", "Sales", "sale_bg_newyear.png"),
            Path.Combine(content, "sprites", "ownHigh.png"));
        Write("templates/Ground.xml", """
            <MeshRenderer sharedMaterials="water" add="TextureResourceElement" TextureResourceElement.meshRenderer="#" TextureResourceElement.textureNames="own"/>
            """);
        MeshRenderer ground = SceneObject.Clone(Resources.Load<MeshRenderer>("Ground")!);
        foreach ((bool high, int width) in new[] { (true, 512), (false, 96), (true, 512) })
        {
            ground.Object.Get<TextureResourceElement>()!.LoadTextures(high);
            // The mesh changes on a material of its own, while the shared water stays at 96.
            // Otherwise everything made of water would change along with this mesh.
            Assert.Equal((width, 96), (ground.Materials[0].GetTexture(Material.MainTexture)!.Width, WidthOf("water")));
        }
    }

    private static (int? Ground, int? Water) Widths() => (WidthOf("ground"), WidthOf("water"));

    /// <summary>
    /// Null means that the material has no texture, as ground at first.
    /// </summary>
    private static int? WidthOf(string material) => Resources.Load<Material>(material)!.GetTexture(Material.MainTexture)?.Width;

    /// <summary>
    /// Runs the loading as a routine on a throwaway component and waits until it ends. The lookup
    /// gives null for any bundle but world, which is how never_came stays away.
    /// </summary>
    private void Load(AssetBundleMaterialSet looks, Bundle world)
    {
        Routine loading = new SceneObject("world").Add<Image>().StartRoutine(looks.LoadTextures(name => name == "world" ? world : null));
        host.Until(() => !loading.IsRunning);
    }

    private void Write(string file, string text)
    {
        string path = Path.Combine(content, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}

/*
 * Gathers small draws in one shared vertex stream and hands them to the graphics card together.
 * What is created is kept in one list and named to callers by its place there. Begin sets the
 * target and view, Draw collects, and Flush takes what was collected through Apply, which sets
 * clip, depth, shader and textures, before it issues the triangles. Anything that draws at once,
 * reads pixels back, frees a handle or changes the target flushes first, so that earlier draws
 * still land where and when they were meant to. After the last Draw of a picture something has to
 * call Flush, or it stays in the queue.
 */
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>Textures, targets, shaders and meshes on the graphics card, and the draws that use them.</summary>
internal sealed unsafe class DesktopDrawing : IDisposable
{
    // Handles are places in this list; 0 stays empty.
    private readonly List<IDisposable?> things = [null];
    /// <summary>
    /// Emptied places in the list. Keep fills the one freed last before it lets the list grow.
    /// </summary>
    private readonly Stack<int> freeHandles = new();
    private readonly VertexStream stream = new();
    private readonly List<PendingDraw> pending = [];
    private Matrix4x4 view = Matrix4x4.Identity;
    /// <summary>
    /// The scissor area as the card has it now, null while the test is off. Whoever changes the
    /// scissor must change this too, since Apply trusts it to skip needless calls.
    /// </summary>
    private Rect? clip;
    /// <summary>
    /// True while the depth buffer may hold values from before the last Begin. StartDepth then
    /// clears it at first use.
    /// </summary>
    private bool isDepthOld;
    /// <summary>
    /// The target of the last Begin; 0 is the window.
    /// </summary>
    private int target;

    public DesktopDrawing()
    {
        // Setting the mode that an earlier window had would change nothing in this one.
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
    }

    /// <inheritdoc cref="IDisplay.AnisotropicFiltering"/>
    public bool AnisotropicFiltering
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // Textures made later get the setting in CreateTexture.
            foreach (var texture in things.OfType<GpuTexture>())
                texture.FilterAnisotropically(value);
        }
    }

    public int CreateTexture(int width, int height, ReadOnlySpan<byte> rgba, bool hasHalves)
    {
        var texture = new GpuTexture(width, height, rgba, hasHalves);
        if (AnisotropicFiltering)
            texture.FilterAnisotropically(true);
        return Keep(texture);
    }

    public int CreateTarget(int width, int height)
    {
        Flush();
        var id = Keep(new GpuTarget(width, height));
        // Making one turns the card to another target.
        BindTarget(target);
        return id;
    }

    public int CreateShader(string fragment) => Keep(new ShaderProgram(fragment));

    public int CreateMesh(MeshData data) => Keep(new GpuMesh(data));

    public void UpdateTexture(int id, Rect area, ReadOnlySpan<byte> rgba, int halvings) =>
        ((GpuTexture)things[id]!).Update(area, rgba, halvings);

    public void UpdateMesh(int id, MeshData data)
    {
        Flush();
        ((GpuMesh)things[id]!).Update(data);
    }

    public void Free(int id)
    {
        if (id <= 0 || things[id] == null)
            return;
        // Collected draws name things by handle and would find the place empty.
        Flush();
        // A later BindTarget(target) would otherwise look up the emptied place.
        if (id == target)
            target = 0;
        things[id]!.Dispose();
        things[id] = null;
        // From here on the number may be given to something new, so callers must forget it.
        freeHandles.Push(id);
    }

    public void Begin(int target, Colour? clear, in Matrix4x4 view)
    {
        // Collected draws take the view from the field when they are flushed, so they must go
        // before it is replaced.
        Flush();
        (this.target, this.view) = (target, view);
        BindTarget(target);
        // Both scissor and depth mask limit what a clear reaches, so they are reset before it.
        Rlgl.DisableScissorTest();
        clip = null;
        Rlgl.EnableDepthMask();
        if (clear is { } colour)
        {
            // Blending expects colours multiplied by their alpha, so the clear colour is too: red
            // 1 at alpha 0.5 becomes red 128, alpha 128.
            Rlgl.ClearColor(ToByte(colour.R * colour.A), ToByte(colour.G * colour.A), ToByte(colour.B * colour.A), ToByte(colour.A));
            Rlgl.ClearScreenBuffers();
        }
        isDepthOld = clear == null;
    }

    public void Draw(in DrawState state, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
    {
        var (firstIndex, baseVertex) = stream.Add(vertices, indices);
        pending.Add(new PendingDraw(state, firstIndex, indices.Length, baseVertex));
        // The material may change before the stream is drawn.
        if (state.Material != null)
            Flush();
    }

    public void DrawMesh(in DrawState state, int mesh, int part, in Matrix4x4 place)
    {
        Flush();
        var gpuMesh = (GpuMesh)things[mesh]!;
        // Vectors are rows here, so the left matrix works first: the mesh is put in its place,
        // then seen through the view.
        var toPicture = place * view;
        Apply(state, toPicture, state.Material);
        gpuMesh.Draw(part, toPicture);
        ResetDepth(state);
    }

    public void Read(int target, Rect area, Span<byte> rgba)
    {
        // Draws still waiting belong to the target of the last Begin, which must be bound while
        // they go out.
        Flush();
        BindTarget(target);
        GlFunctions.ReadPixels((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height, rgba);
        BindTarget(this.target);
    }

    /// <summary>Draws what has been collected.</summary>
    public void Flush()
    {
        if (pending.Count == 0)
            return;
        stream.Upload();
        foreach (var draw in pending)
        {
            Apply(draw.State, view, null);
            stream.Bind();
            GlFunctions.DrawTriangles(draw.FirstIndex, draw.IndexCount, draw.BaseVertex);
            ResetDepth(draw.State);
        }
        Rlgl.DisableVertexArray();
        // Queue and stream are emptied together, because the places in each PendingDraw count from
        // the start of this stream.
        pending.Clear();
        stream.Clear();
    }

    public void Dispose()
    {
        foreach (var thing in things)
            thing?.Dispose();
        things.Clear();
        stream.Dispose();
    }

    /// <summary>
    /// Adding a half before the cast rounds to the nearest: 0.5 gives 127.5 + 0.5 = 128. For 1 the
    /// sum is 255.5, which the clamp brings back to 255.
    /// </summary>
    private static byte ToByte(float share) => (byte)Math.Clamp((share * 255) + 0.5f, 0, 255);

    private static void ResetDepth(in DrawState state)
    {
        if (state.Depth)
            Rlgl.DisableDepthTest();
    }

    private int Keep(IDisposable thing)
    {
        // The first thing ever kept gets handle 1, as place 0 is taken by the null.
        if (freeHandles.TryPop(out var free))
        {
            things[free] = thing;
            return free;
        }
        things.Add(thing);
        return things.Count - 1;
    }

    /// <summary>
    /// Leaves the target field alone, so Read can visit another target and come back. The viewport
    /// has to follow, since sizes differ.
    /// </summary>
    private void BindTarget(int target)
    {
        if (target == 0)
        {
            Rlgl.DisableFramebuffer();
            var window = ScreenPoints.WindowSize;
            Rlgl.Viewport(0, 0, (int)window.X, (int)window.Y);
            return;
        }
        var gpuTarget = (GpuTarget)things[target]!;
        Rlgl.EnableFramebuffer(gpuTarget.Frame);
        Rlgl.Viewport(0, 0, gpuTarget.Picture.Width, gpuTarget.Picture.Height);
    }

    private void Apply(in DrawState state, in Matrix4x4 matrix, Material? mesh)
    {
        if (state.Clip != clip)
        {
            clip = state.Clip;
            if (clip is { } area)
            {
                Rlgl.EnableScissorTest();
                Rlgl.Scissor((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
            }
            else
            {
                Rlgl.DisableScissorTest();
            }
        }
        if (state.Depth)
            StartDepth();
        var shader = (ShaderProgram)things[state.Shader]!;
        // Shader values go to the program in use, so it is enabled before anything is set on it.
        Rlgl.EnableShader(shader.Id);
        shader.SetView(matrix);
        shader.SetMesh(mesh);
        BindTexture(0, state.Texture);
        ApplyMaterial(state.Material, shader);
    }

    // Few pictures need depth at all, so it is forgotten only when the first thing asks for it.
    private void StartDepth()
    {
        Rlgl.EnableDepthTest();
        // When AddDepth returns true, the target is bound again and its depth counts as old, even
        // if Begin has cleared the picture.
        if (target != 0 && ((GpuTarget)things[target]!).AddDepth())
        {
            BindTarget(target);
            isDepthOld = true;
        }
        if (!isDepthOld)
            return;
        isDepthOld = false;
        // With colour writing off, the clear renews depth and leaves the picture as it is.
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }

    private void BindTexture(int slot, int handle)
    {
        Rlgl.ActiveTextureSlot(slot);
        // Handle 0, a freed place or a thing of another kind gives Raylib's default texture, a
        // single white pixel.
        Rlgl.EnableTexture(things[handle] switch
        {
            GpuTexture texture => texture.Id,
            GpuTarget target => target.Picture.Id,
            _ => Rlgl.GetTextureIdDefault(),
        });
    }

    private void ApplyMaterial(Material? material, ShaderProgram shader)
    {
        if (material == null)
            return;
        var slot = 0;
        foreach (var setting in material.Settings)
        {
            if (setting.IsTexture)
            {
                // Counting up first leaves slot 0 to the draw's own texture: a material with two
                // textures uses 1 and 2.
                BindTexture(++slot, setting.Texture?.Id ?? 0);
                shader.SetSlot(setting.Name, slot);
            }
            else
            {
                shader.Set(setting.Name, setting.Value, setting.IsNumber);
            }
        }
        // Later texture calls work on whichever slot is active, so slot 0 is made active again.
        if (slot > 0)
            Rlgl.ActiveTextureSlot(0);
    }

    private readonly record struct PendingDraw(DrawState State, int FirstIndex, int IndexCount, int BaseVertex);
}

/*
 * Compiles one shared vertex stage with a fragment text from the caller and sets the program's
 * uniforms by name. The constructor links both or throws; the setters then find their uniforms
 * through Place, which remembers each location. OpenGL writes uniforms to the program in use, so
 * the caller must enable Id before any setter runs.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>A compiled shader with the places of its settings.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    /// <summary>
    /// Colour leaves here multiplied by its alpha, and glow then lowers alpha alone: a white corner
    /// with alpha 0.5 and glow 1 gives (0.5, 0.5, 0.5, 0), which premultiplied blending adds as
    /// light.
    /// </summary>
    private const string Vertex = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 texturePoint;
        layout(location = 2) in vec4 colour;
        layout(location = 3) in vec4 effects;
        uniform mat4 view;
        // Of a whole mesh, on top of those of its corners.
        uniform vec4 meshTint = vec4(1.0);
        uniform vec4 meshEffects = vec4(1.0, 1.0, 0.0, 0.0);
        uniform vec4 tiling = vec4(1.0, 1.0, 0.0, 0.0);
        out vec2 uv;
        out vec4 tint;
        out vec4 effect;
        void main()
        {
            gl_Position = view * vec4(position, 1.0);
            uv = texturePoint * tiling.xy + tiling.zw;
            effect = vec4(effects.xy * meshEffects.xy, effects.zw + meshEffects.zw);
            vec4 both = colour * meshTint;
            tint = vec4(both.rgb * both.a, both.a * (1.0 - effect.w));
        }
        """;

    private const string FragmentHead = """
        #version 330
        in vec2 uv;
        in vec4 tint;
        in vec4 effect;
        uniform sampler2D picture;
        out vec4 pixel;

        """;

    private readonly Dictionary<string, int> places = [];
    private readonly int view;
    /// <summary>
    /// True while the mesh uniforms are neutral, as the defaults in Vertex make them at first.
    /// Uniforms outlast a draw, so the first plain draw after a material must reset them; later
    /// ones can skip that.
    /// </summary>
    private bool isPlain = true;

    /// <exception cref="ArgumentException">The text is no valid shader.</exception>
    public ShaderProgram(string fragment)
    {
        var (vertexText, fragmentText) = (Marshal.StringToCoTaskMemUTF8(Vertex), Marshal.StringToCoTaskMemUTF8(FragmentHead + fragment));
        Id = Rlgl.LoadShaderCode((sbyte*)vertexText, (sbyte*)fragmentText);
        Marshal.FreeCoTaskMem(vertexText);
        Marshal.FreeCoTaskMem(fragmentText);
        if (Id == 0 || Id == Rlgl.GetShaderIdDefault())
            throw new ArgumentException("The shader does not compile; the log names the line.", nameof(fragment));
        view = Place("view");
    }

    public uint Id { get; }

    /// <summary>
    /// System.Numerics keeps translation in the fourth row, but view * position in the shader needs
    /// it in the fourth column.
    /// </summary>
    public void SetView(in Matrix4x4 matrix) => Rlgl.SetUniformMatrix(view, Matrix4x4.Transpose(matrix));

    /// <summary>The look of a mesh as a whole; null for draws whose corners say all.</summary>
    public void SetMesh(Material? material)
    {
        if (material == null && isPlain)
            return;
        var look = material?.Look ?? Look.Plain;
        Set("meshTint", new Vector4(look.Tint.R, look.Tint.G, look.Tint.B, look.Tint.A));
        Set("meshEffects", new Vector4(look.Saturation, look.Value, look.Hue, look.Glow));
        Set("tiling", material?.MainTiling ?? new Vector4(1, 1, 0, 0));
        isPlain = material == null;
    }

    /// <summary>
    /// With isNumber, only X is read, as the pointer leads to the first of the four floats.
    /// </summary>
    public void Set(string name, Vector4 value, bool isNumber = false) =>
        Rlgl.SetUniform(Place(name), &value, (int)(isNumber ? ShaderUniformDataType.Float : ShaderUniformDataType.Vec4), 1);

    /// <summary>Lets the setting read the texture of a slot.</summary>
    public void SetSlot(string name, int slot) => Rlgl.SetUniform(Place(name), &slot, (int)ShaderUniformDataType.Int, 1);

    public void Dispose() => Rlgl.UnloadShaderProgram(Id);

    /// <summary>
    /// A name that the linked program lacks is remembered as -1, which OpenGL ignores when it is
    /// set.
    /// </summary>
    private int Place(string name)
    {
        if (places.TryGetValue(name, out var place))
            return place;
        var text = Marshal.StringToCoTaskMemUTF8(name);
        place = Rlgl.GetLocationUniform(Id, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        places[name] = place;
        return place;
    }
}

using System.Runtime.InteropServices;
using System.Text;

namespace Farshot.Engine.Desktop.World;

/// <summary>
/// Shader program, compiled from a shader file of this assembly. Defines such as "SKIN" or "TAPS=4" select a variant. All programs
/// use the same frame block, joint block and texture units.
/// </summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private static readonly string[] TextureUnits = ["shadows", "palettes", "picture", "glow", "shafts", "clouds", "sprites"];
    private static readonly string Common = Read("common.glsl");

    private readonly uint id;
    private readonly string name;

    public ShaderProgram(string file, string defines = "")
    {
        name = $"{file} {defines}".TrimEnd();
        StringBuilder head = new("#version 330 core\n");
        foreach (var define in defines.Split(' ', StringSplitOptions.RemoveEmptyEntries)) head.Append($"#define {define.Replace('=', ' ')}\n");
        var body = Common + Read(file);
        var vertex = Compile(Gl.VertexShader, $"{head}#define VERTEX\n{body}");
        var fragment = Compile(Gl.FragmentShader, $"{head}#define FRAGMENT\n{body}");
        id = Gl.CreateProgram();
        Gl.AttachShader(id, vertex);
        Gl.AttachShader(id, fragment);
        NativeHeap.Link(id);
        Discard(vertex);
        Discard(fragment);
        int linked;
        Gl.GetProgramiv(id, Gl.LinkStatus, &linked);
        if (linked == 0) throw Failure(Gl.GetProgramInfoLog, id);

        BindBlock("Frame", 0);
        BindBlock("Joints", 1);
        Gl.UseProgram(id);
        for (var unit = 0; unit < TextureUnits.Length; unit++) Gl.Uniform1i(Find(TextureUnits[unit]), unit);
    }

    /// <summary>The location of a uniform, or -1 if the program does not use it, which OpenGL accepts everywhere.</summary>
    public int Find(string uniform)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(uniform + '\0')) return Gl.GetUniformLocation(id, text);
    }

    public void Use() => Gl.UseProgram(id);

    public void Dispose() => Gl.DeleteProgram(id);

    private uint Compile(int stage, string source)
    {
        var shader = Gl.CreateShader(stage);
        fixed (byte* text = Encoding.ASCII.GetBytes(source + '\0'))
        {
            var start = text;
            Gl.ShaderSource(shader, 1, &start, null);
        }
        Gl.CompileShader(shader);
        int compiled;
        Gl.GetShaderiv(shader, Gl.CompileStatus, &compiled);
        return compiled != 0 ? shader : throw Failure(Gl.GetShaderInfoLog, shader);
    }

    /// <summary>Deletes a shader. While it is attached to a program it stays, with all driver data.</summary>
    private void Discard(uint shader)
    {
        Gl.DetachShader(id, shader);
        Gl.DeleteShader(shader);
    }

    private InvalidOperationException Failure(delegate* unmanaged<uint, int, int*, byte*, void> log, uint of)
    {
        var text = stackalloc byte[2048];
        log(of, 2048, null, text);
        return new($"The shader {name} does not build: {Marshal.PtrToStringUTF8((nint)text)}");
    }

    private void BindBlock(string block, uint slot)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(block + '\0'))
            if (Gl.GetUniformBlockIndex(id, text) is var index and not Gl.InvalidIndex) Gl.UniformBlockBinding(id, index, slot);
    }

    private static string Read(string file)
    {
        using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream(file)
            ?? throw new FileNotFoundException($"The shader {file} is not part of the program.");
        using StreamReader reader = new(stream);
        return reader.ReadToEnd();
    }
}

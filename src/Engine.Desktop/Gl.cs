using System.Reflection;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Bindings of OpenGL 3.3 for the window's context. Raylib's native library exports the functions that its own loader found, on every
/// system, so no second loader is needed. Names are OpenGL's without their prefix.
/// </summary>
internal static unsafe class Gl
{
    public const int DepthBufferBit = 0x100, ColorBufferBit = 0x4000;
    public const int Triangles = 4;
    public const int DepthTest = 0xB71, Blend = 0xBE2, Culling = 0xB44, ScissorTest = 0xC11, PolygonOffsetFill = 0x8037, DepthClamp = 0x864F;
    public const int Front = 0x404, Back = 0x405, CounterClockwise = 0x901;
    public const int Less = 0x201, LessOrEqual = 0x203;
    public const int One = 1, SourceAlpha = 0x302, OneMinusSourceAlpha = 0x303;
    public const int ArrayBuffer = 0x8892, ElementArrayBuffer = 0x8893, UniformBuffer = 0x8A11;
    public const int StaticDraw = 0x88E4, StreamDraw = 0x88E0;
    public const int Byte = 0x1401, UShort = 0x1403, UInt = 0x1405, Float = 0x1406, Half = 0x140B, Int2101010 = 0x8D9F;
    public const int Texture2D = 0xDE1, Texture0 = 0x84C0;
    public const int MinFilter = 0x2801, MagFilter = 0x2800, WrapS = 0x2802, WrapT = 0x2803, BorderColor = 0x1004;
    public const int CompareMode = 0x884C, CompareFunction = 0x884D, CompareToTexture = 0x884E;
    public const int Nearest = 0x2600, Linear = 0x2601, LinearMipmapLinear = 0x2703, ClampToEdge = 0x812F, ClampToBorder = 0x812D;
    public const int Rgba = 0x1908, Bgra = 0x80E1, Rgba8 = 0x8058, RedGreen = 0x8227, Rg8 = 0x822B, Srgb8Alpha8 = 0x8C43, Rgba16F = 0x881A, R11G11B10F = 0x8C3A;
    public const int Renderer = 0x1F01, DepthComponent = 0x1902, DepthComponent16 = 0x81A5, DepthComponent24 = 0x81A6;
    public const int Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, Renderbuffer = 0x8D41;
    public const int ColorAttachment0 = 0x8CE0, DepthAttachment = 0x8D00, FramebufferComplete = 0x8CD5;
    public const int VertexShader = 0x8B31, FragmentShader = 0x8B30, CompileStatus = 0x8B81, LinkStatus = 0x8B82;
    public const int CommandsComplete = 0x9117, TimeoutExpired = 0x911B;
    public const int UnpackRowLength = 0xCF2;
    public const int PackInvert = 0x8758; // an extension of Mesa, to which the software renderers belong
    public const uint InvalidIndex = 0xFFFFFFFF;

#pragma warning disable CS0649 // assigned by Load
    public static delegate* unmanaged<int, uint*, void> GenVertexArrays, DeleteVertexArrays, GenBuffers, DeleteBuffers, GenTextures, DeleteTextures,
        GenFramebuffers, DeleteFramebuffers, GenRenderbuffers, DeleteRenderbuffers;
    public static delegate* unmanaged<uint, void> BindVertexArray, EnableVertexAttribArray, CompileShader, LinkProgram, UseProgram, DeleteShader, DeleteProgram,
        StencilMask;
    public static delegate* unmanaged<int, uint, void> BindBuffer, BindTexture, BindFramebuffer, BindRenderbuffer;
    public static delegate* unmanaged<uint, uint, void> AttachShader, DetachShader, VertexAttribDivisor, BindSampler;
    public static delegate* unmanaged<int, nint, void*, int, void> BufferData;
    public static delegate* unmanaged<int, nint, nint, void*, void> BufferSubData;
    public static delegate* unmanaged<uint, int, int, byte, int, nint, void> VertexAttribPointer;
    public static delegate* unmanaged<uint, int, int, int, nint, void> VertexAttribIPointer;
    public static delegate* unmanaged<int, int, int, nint, void> DrawElements;
    public static delegate* unmanaged<int, int, int, nint, int, void> DrawElementsInstanced;
    public static delegate* unmanaged<int, int, int, void> DrawArrays;
    public static delegate* unmanaged<int, int, int, int, void> Viewport, Scissor;
    public static delegate* unmanaged<int, uint> CreateShader;
    public static delegate* unmanaged<uint> CreateProgram;
    public static delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource;
    public static delegate* unmanaged<uint, int, int*, uint*, void> GetAttachedShaders;
    public static delegate* unmanaged<uint, int, int*, void> GetShaderiv, GetProgramiv;
    public static delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog, GetProgramInfoLog;
    public static delegate* unmanaged<uint, byte*, int> GetUniformLocation;
    public static delegate* unmanaged<uint, byte*, uint> GetUniformBlockIndex;
    public static delegate* unmanaged<uint, uint, uint, void> UniformBlockBinding;
    public static delegate* unmanaged<int, uint, uint, void> BindBufferBase;
    public static delegate* unmanaged<int, uint, uint, nint, nint, void> BindBufferRange;
    public static delegate* unmanaged<int, int, void> Uniform1i, PixelStorei;
    public static delegate* unmanaged<int, float, float, float, float, void> Uniform4f;
    public static delegate* unmanaged<int, int, float*, void> Uniform4fv;
    public static delegate* unmanaged<int, int, byte, float*, void> UniformMatrix4fv;
    public static delegate* unmanaged<int, void> ActiveTexture, Enable, Disable, Clear, DepthFunc, CullFace, FrontFace, DrawBuffer, ReadBuffer, GenerateMipmap;
    public static delegate* unmanaged<byte, void> DepthMask;
    public static delegate* unmanaged<int, nint> GetString;
    public static delegate* unmanaged<byte, byte, byte, byte, void> ColorMask;
    public static delegate* unmanaged<int, int, int, int, int, int, void*, void> ReadPixels;
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> TexImage2D, TexSubImage2D;
    public static delegate* unmanaged<int, int, int, void> TexParameteri;
    public static delegate* unmanaged<int, int, float*, void> TexParameterfv;
    public static delegate* unmanaged<int, int, int, uint, int, void> FramebufferTexture2D;
    public static delegate* unmanaged<int, int, int, uint, void> FramebufferRenderbuffer;
    public static delegate* unmanaged<int, int> CheckFramebufferStatus;
    public static delegate* unmanaged<int, int, int, int, int, void> RenderbufferStorageMultisample;
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> BlitFramebuffer;
    public static delegate* unmanaged<float, float, float, float, void> ClearColor;
    public static delegate* unmanaged<int, int, void> BlendFunc;
    public static delegate* unmanaged<float, float, void> PolygonOffset;
    public static delegate* unmanaged<int, int, nint> FenceSync;
    public static delegate* unmanaged<nint, int, ulong, int> ClientWaitSync;
    public static delegate* unmanaged<nint, void> DeleteSync;
#pragma warning restore CS0649

    private static delegate* unmanaged<void> releaseShaderCompiler; // null before OpenGL 4.1
    private static delegate* unmanaged<int, int, int, nint, int, uint, void> drawElementsInstancedBaseInstance; // null before OpenGL 4.2

    /// <summary>Software rendering: there is no graphics card, or no driver for it.</summary>
    public static bool IsSoftware => Marshal.PtrToStringUTF8(GetString(Renderer)) is { } name && name.Contains("llvmpipe", StringComparison.Ordinal);

    /// <summary>Loads the functions. Needed whenever a window was opened, as closing the last one may have unloaded them.</summary>
    public static void Load()
    {
        var library = NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null);
        foreach (var function in typeof(Gl).GetFields(BindingFlags.Public | BindingFlags.Static).Where(static field => !field.IsLiteral))
        {
            var found = NativeLibrary.TryGetExport(library, $"glad_gl{function.Name}", out var place) ? *(nint*)place : 0;
            if (found == 0) throw new InvalidOperationException($"This machine's OpenGL lacks gl{function.Name}; version 3.3 is needed.");
            function.SetValue(null, found);
        }
        releaseShaderCompiler = (delegate* unmanaged<void>)FindOptional("ReleaseShaderCompiler");
        drawElementsInstancedBaseInstance = (delegate* unmanaged<int, int, int, nint, int, uint, void>)FindOptional("DrawElementsInstancedBaseInstance");

        nint FindOptional(string function) => NativeLibrary.TryGetExport(library, $"glad_gl{function}", out var place) ? *(nint*)place : 0;
    }

    /// <summary>Lets the driver free the memory of its shader compiler until the next shader is compiled.</summary>
    public static void ReleaseShaderCompiler()
    {
        if (releaseShaderCompiler is not null) releaseShaderCompiler();
    }

    /// <summary>Draws triangles for instances that begin in the middle of their buffer. Returns false before OpenGL 4.2, which cannot.</summary>
    public static bool TryDrawFrom(int firstInstance, int count, int indexCount, int indexType)
    {
        if (drawElementsInstancedBaseInstance is null) return false;
        drawElementsInstancedBaseInstance(Triangles, indexCount, indexType, 0, count, (uint)firstInstance);
        return true;
    }

    /// <summary>
    /// Restores the state that raylib assumes. Call it after all drawing with OpenGL or Skia in the window; otherwise pictures in
    /// other layers are missing or transparent.
    /// </summary>
    public static void RestoreState()
    {
        BindFramebuffer(Framebuffer, 0);
        Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        BindVertexArray(0);
        BindBuffer(ArrayBuffer, 0);
        UseProgram(0);
        for (var unit = 7; unit >= 0; unit--)
        {
            BindSampler((uint)unit, 0);
            ActiveTexture(Texture0 + unit);
            BindTexture(Texture2D, 0);
        }
        Disable(DepthTest);
        DepthMask(1);
        DepthFunc(LessOrEqual);
        Disable(ScissorTest);
        StencilMask(~0u);
        ColorMask(1, 1, 1, 1);
        Enable(Blend);
        BlendFunc(SourceAlpha, OneMinusSourceAlpha);
        Enable(Culling);
        CullFace(Back);
        FrontFace(CounterClockwise);
    }
}

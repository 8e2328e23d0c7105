using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Farshot.Engine.Desktop;

/// <summary>
/// OpenGL functions for Skia. Skia creates a shader program for each way of drawing; on Linux <see cref="NativeHeap"/> links them.
/// It also begins dozens of layers before the first is finished, which <see cref="LayerQueue"/> limits.
/// </summary>
internal static unsafe class SkiaFunctions
{
    private const int MostShaders = 3; // of a program: vertex, geometry, fragment

    /// <summary>Null where OpenGL has no context.</summary>
    public static GRGlInterface? Find()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libGL.so.1", out var library)
            || !NativeLibrary.TryGetExport(library, "glXGetProcAddressARB", out var search)) return GRGlInterface.Create();
        return GRGlInterface.CreateOpenGl(name =>
        {
            if (name is "glLinkProgram") return (nint)(delegate* unmanaged[Cdecl]<uint, void>)&Link;
            if (name is "glBindFramebuffer" && Gl.IsSoftware) return (nint)(delegate* unmanaged[Cdecl]<int, uint, void>)&BeginLayer;
            if (name.StartsWith("egl", StringComparison.Ordinal)) return 0; // these would be found, but fail
            var text = Marshal.StringToCoTaskMemUTF8(name);
            try { return ((delegate* unmanaged<nint, nint>)search)(text); }
            finally { Marshal.FreeCoTaskMem(text); }
        }) ?? GRGlInterface.Create(); // Skia's own search
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void BeginLayer(int target, uint framebuffer)
    {
        LayerQueue.Advance();
        Gl.BindFramebuffer(target, framebuffer);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Link(uint program)
    {
        NativeHeap.Link(program);
        var shaders = stackalloc uint[MostShaders];
        int count;
        Gl.GetAttachedShaders(program, MostShaders, &count, shaders);
        for (var i = 0; i < count; i++) Gl.DetachShader(program, shaders[i]); // Skia deletes them, but attached ones stay in memory
    }
}

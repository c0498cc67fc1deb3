namespace Hollix.Desktop;

using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>
/// A graphics card that takes every command and draws nothing, on any computer: what a frame costs is then the game's own work,
/// and the game takes the ways that it takes with a card.
/// </summary>
public sealed unsafe class BlindCard : IDisposable
{
    readonly GRContext context;

    public BlindCard(int width, int height)
    {
        using var functions = GRGlInterface.CreateOpenGl(Find);
        // It has no memory to lend.
        context = GRContext.CreateGl(functions, new GRContextOptions { BufferMapThreshold = int.MaxValue }) ?? throw new InvalidOperationException("Skia doesn't take the card.");
        GlPresenter.MakeRoom(context, width, height);
        Surface = SKSurface.Create(context, true, new SKImageInfo(width, height)) ?? throw new InvalidOperationException("The card has no room.");
    }

    public SKSurface Surface { get; }
    /// <summary>How many a driver would have had to make so far, by all cards.</summary>
    public static int Programs { get; private set; }

    /// <summary>A frame, with all that a window's driver would be told.</summary>
    public void Show(Engine engine)
    {
        engine.Draw(Surface.Canvas);
        context.Flush();
    }

    public void Dispose()
    {
        Surface.Dispose();
        context.Dispose();
    }

    // ---- OpenGL. Whoever calls a function clears away what it was given, so one does for all that have nothing to say.

    static nint Find(string name) => name switch
    {
        "glGetString" => (nint)(delegate* unmanaged<uint, nint>)&Describe,
        "glGetIntegerv" => (nint)(delegate* unmanaged<uint, int*, void>)&Tell,
        "glGetShaderiv" or "glGetProgramiv" => (nint)(delegate* unmanaged<uint, uint, int*, void>)&Succeed,
        "glCheckFramebufferStatus" => (nint)(delegate* unmanaged<uint, uint>)&Complete,
        "glLinkProgram" => (nint)(delegate* unmanaged<uint, void>)&Link,
        "glCreateShader" or "glCreateProgram" => (nint)(delegate* unmanaged<nint>)&One,
        _ when name.StartsWith("glGen", StringComparison.Ordinal) && name != "glGenerateMipmap" => (nint)(delegate* unmanaged<int, uint*, void>)&Number,
        _ when name.StartsWith("gl", StringComparison.Ordinal) => (nint)(delegate* unmanaged<nint>)&Nothing,
        _ => 0,
    };

    static readonly nint version = Marshal.StringToCoTaskMemUTF8("3.3 blind"), language = Marshal.StringToCoTaskMemUTF8("3.30"), name = Marshal.StringToCoTaskMemUTF8("blind");
    static uint last;

    [UnmanagedCallersOnly]
    static nint Nothing() => 0;

    [UnmanagedCallersOnly]
    static nint One() => 1;

    [UnmanagedCallersOnly]
    static nint Describe(uint what) => what switch { 0x1F02 => version, 0x8B8C => language, _ => name };

    [UnmanagedCallersOnly]
    static void Tell(uint what, int* answer) => *answer = what switch
    {
        // Extensions and what is bound.
        0x821D or 0x8CA6 => 0,
        // Colours and textures that a shader may use at once.
        0x8872 or 0x8869 => 16,
        _ => 16384,
    };

    [UnmanagedCallersOnly]
    static void Succeed(uint of, uint what, int* answer) => *answer = 1;

    [UnmanagedCallersOnly]
    static void Link(uint program) => Programs++;

    [UnmanagedCallersOnly]
    static uint Complete(uint target) => 0x8CD5;

    [UnmanagedCallersOnly]
    static void Number(int count, uint* names)
    {
        for (var i = 0; i < count; i++) names[i] = ++last;
    }
}

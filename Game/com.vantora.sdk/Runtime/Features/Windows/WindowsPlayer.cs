/*
 * Wraps the process and window calls needed when a link arrives. The run that receives a link
 * restores its own window, while a run that hands its link on looks for the other process of the
 * same program, grants it the right to take the foreground and tries to raise its window. Both
 * ways end in ActivateWindow, which joins the foreground thread's input for the duration of the
 * call. Failures are logged, not thrown, where a window or a permission can't be had.
 */
namespace Vantora.Runtime;

using System.Diagnostics;
using System.Runtime.InteropServices;
using Hollix;

/// <summary>This run of the game, and another one beside it, as Windows sees them.</summary>
public interface IWindowsPlayer
{
    /// <summary>The game runs on Windows, outside any tool.</summary>
    bool IsWindowsPlayerRuntime { get; }

    /// <summary>The program's own path first.</summary>
    IReadOnlyList<string> CommandLine { get; }
    void RestorePlayerWindow();
    void BringRunningInstanceToForeground();
}

public sealed class WindowsPlayer : IWindowsPlayer
{
    const int ShowRestore = 9;

    /// <summary>
    /// The platform check comes first, so elsewhere the answer is false without asking the engine.
    /// </summary>
    public bool IsWindowsPlayerRuntime => OperatingSystem.IsWindows() && !App.IsEditor;
    public IReadOnlyList<string> CommandLine { get; } = Environment.GetCommandLineArgs();

    public void RestorePlayerWindow()
    {
        using var self = Process.GetCurrentProcess();
        var window = WindowOf(self);
        // When the process reports no main window, the active window of the calling thread stands
        // in; this only finds one if that thread owns it.
        if (window == 0)
            window = GetActiveWindow();
        if (window == 0)
            Log.Warning("[VANTORA SDK] Windows deeplink foreground restore skipped: player window handle is unavailable.");
        else if (ActivateWindow(window, "restore"))
            Log.Info("[VANTORA SDK] Windows deeplink foreground restore succeeded.");
    }

    public void BringRunningInstanceToForeground()
    {
        using var other = FindRunningInstance();
        if (other == null)
            return;
        // The grant comes before any activation and stands apart from it: the other process may
        // then raise itself even if this one finds no window or fails to raise it.
        if (!AllowSetForegroundWindow(other.Id))
            Log.Warning($"[VANTORA SDK] Windows deeplink foreground permission grant failed. Win32={Marshal.GetLastPInvokeError()}");
        if (WindowOf(other) is var window and not 0)
            ActivateWindow(window, "transfer to running instance");
    }

    static Process? FindRunningInstance()
    {
        using var self = Process.GetCurrentProcess();
        Process? found = null;
        // Each Process object holds system resources, so the ones not chosen are disposed here;
        // the chosen one belongs to the caller, who disposes it.
        foreach (var process in Process.GetProcessesByName(self.ProcessName))
        {
            // The first match is kept. This process shares the name and must be left out by its
            // id.
            if (found == null && process.Id != self.Id && MayBeThisProgram(process))
                found = process;
            else
                process.Dispose();
        }
        return found;
    }

    static bool MayBeThisProgram(Process process)
    {
        try
        {
            // The full path tells apart programs that merely share a name; case is ignored, as
            // Windows does for paths.
            return string.Equals(process.MainModule?.FileName, Environment.ProcessPath, StringComparison.OrdinalIgnoreCase);
        }
        catch (Exception error) when (error is InvalidOperationException or NotSupportedException or System.ComponentModel.Win32Exception)
        {
            // It doesn't let itself be looked at; the name has to do.
            return true;
        }
    }

    static nint WindowOf(Process process)
    {
        try
        {
            // Process caches what it has read; without the refresh an older window handle could
            // come back.
            process.Refresh();
            return process.MainWindowHandle;
        }
        catch (Exception error) when (error is InvalidOperationException or NotSupportedException or System.ComponentModel.Win32Exception)
        {
            Log.Warning($"[VANTORA SDK] Windows deeplink failed to resolve player window handle. {error.Message}");
            return 0;
        }
    }

    /// <summary>Windows lets only the thread in front change what is in front, so this one joins it for a moment.</summary>
    static bool ActivateWindow(nint window, string operationName)
    {
        var me = GetCurrentThreadId();
        // Zero stands for no foreground window, in which case there is no thread to join.
        var front = GetForegroundWindow() is var current and not 0 ? GetWindowThreadProcessId(current, out _) : 0;
        // Attaching is skipped when this thread is already in front. The flag is true only after a
        // successful attach, so the finally block never detaches what was not joined.
        var isAttached = front != 0 && front != me && AttachThreadInput(me, front, true);
        try
        {
            // Restoring comes first, since a minimized window brought to the front would stay
            // minimized.
            ShowWindow(window, ShowRestore);
            BringWindowToTop(window);
            if (SetForegroundWindow(window))
                return true;
            Log.Warning($"[VANTORA SDK] Windows deeplink foreground {operationName} failed.");
            return false;
        }
        finally
        {
            // Detaching must happen on success and failure alike, or the two threads would go on
            // sharing their input state.
            if (isAttached)
                AttachThreadInput(me, front, false);
        }
    }

    [DllImport("user32")] static extern nint GetActiveWindow();
    [DllImport("user32")] static extern nint GetForegroundWindow();
    [DllImport("user32")] static extern bool SetForegroundWindow(nint window);
    [DllImport("user32")] static extern bool ShowWindow(nint window, int command);
    [DllImport("user32")] static extern bool BringWindowToTop(nint window);
    [DllImport("user32")] static extern uint GetWindowThreadProcessId(nint window, out uint processId);
    [DllImport("user32")] static extern bool AttachThreadInput(uint thread, uint to, bool attach);
    /// <summary>
    /// SetLastError makes the runtime keep the error code that the warning above reads through
    /// GetLastPInvokeError.
    /// </summary>
    [DllImport("user32", SetLastError = true)] static extern bool AllowSetForegroundWindow(int processId);
    [DllImport("kernel32")] static extern uint GetCurrentThreadId();
}

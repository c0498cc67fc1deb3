/*
 * Asks Android through Java calls for the safe insets of the display cut-out, walking from the
 * activity to its window, view, insets and cut-out. Each Java object is released when the method
 * returns.
 */
namespace Vantora.FloatingButton;

using Vantora.Interop;

/// <summary>The parts of the screen that the display's cut-out takes away; none where nobody knows of one.</summary>
public static class AndroidSafeAreaQuery
{
    public static SafeAreaInsets Get()
    {
        try
        {
            using var activity = JavaRuntime.CurrentActivity();
            using var window = activity.Call<JavaObject>("getWindow");
            using var view = window?.Call<JavaObject>("getDecorView");
            using var insets = view?.Call<JavaObject>("getRootWindowInsets");
            using var cutout = insets?.Call<JavaObject>("getDisplayCutout");
            // Any null on the way, such as a view without insets, ends here as a null cut-out and
            // gives zero.
            return cutout == null ? SafeAreaInsets.Zero : new SafeAreaInsets(
                cutout.Call<int>("getSafeInsetLeft"), cutout.Call<int>("getSafeInsetTop"),
                cutout.Call<int>("getSafeInsetRight"), cutout.Call<int>("getSafeInsetBottom"));
        }
        catch (Exception)
        {
            // Failed Java calls also count as no cut-out, so callers need no error handling of
            // their own.
            return SafeAreaInsets.Zero;
        }
    }
}

namespace CopperKettle.Tests;

using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>Tests read the same texts and figures on every computer, whatever it speaks.</summary>
static class AnyComputer
{
    [ModuleInitializer]
    internal static void SpeakNoLanguage() =>
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
}

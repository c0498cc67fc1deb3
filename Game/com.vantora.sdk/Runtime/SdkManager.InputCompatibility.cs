namespace Vantora;

using System.Numerics;
using Hollix;

public sealed partial class SdkManager
{
    /// <summary>The device's motion sensors. A computer has none; a host that has some sets them.</summary>
    public static class InputCompatibility
    {
        const float GravityMs2 = 9.80665f;

        static bool s_sensorsInitialized;

        /// <summary>Reads in g, gravity included.</summary>
        public static MotionSensor? Accelerometer { get; set; }

        /// <summary>Reads in radians a second.</summary>
        public static MotionSensor? Gyroscope { get; set; }

        /// <summary>The engine has only one way to read its sensors.</summary>
        public static bool IsNewInputSystemActive() => true;

        public static bool HasAccelerometer()
        {
            EnsureSensorsEnabled();
            return Accelerometer is { IsEnabled: true };
        }

        public static bool HasGyroscope()
        {
            EnsureSensorsEnabled();
            return Gyroscope is { IsEnabled: true };
        }

        /// <summary>In m/s².</summary>
        public static Vector3 GetAcceleration()
        {
            if (HasAccelerometer())
                return Accelerometer!.Read() * GravityMs2;
            Log.Warning($"{TAG} Accelerometer not ready; returning zero acceleration this frame.");
            return default;
        }

        public static Vector3 GetAngularVelocityRadPerSec() => HasGyroscope() ? Gyroscope!.Read() : default;

        static void EnsureSensorsEnabled()
        {
            if (s_sensorsInitialized || Accelerometer == null)
                return;
            s_sensorsInitialized = true;
            Enable(Accelerometer, "Accelerometer");
            Enable(Gyroscope, "Gyroscope");
        }

        static void Enable(MotionSensor? sensor, string name)
        {
            if (sensor is not { IsEnabled: false })
                return;
            sensor.IsEnabled = true;
            Log.Info($"{TAG} {name} enabled through the input system.");
        }
    }
}

public sealed class MotionSensor(Func<Vector3> read)
{
    public bool IsEnabled { get; set; }
    public Vector3 Read() => read();
}

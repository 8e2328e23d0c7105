using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Farshot.Engine.Input;
using Microsoft.Win32.SafeHandles;

namespace Farshot.Engine.Desktop;

/// <summary>Rumble output to the first gamepad with motors, on Linux and Windows. Stops when the gamepad is unplugged.</summary>
public sealed partial class GamepadMotors : IRumbleOutput, IDisposable
{
    private const long MillisecondsBetweenLooks = 5000; // longest delay until a new gamepad is detected

    private LinuxPad? pad;
    private long nextLook;

    public void Set(float strong, float weak)
    {
        var (heavy, light) = ((ushort)(strong * ushort.MaxValue), (ushort)(weak * ushort.MaxValue));
        if (OperatingSystem.IsWindows()) SetWindowsPad(heavy, light);
        else if (OperatingSystem.IsLinux()) SetLinuxPad(heavy, light);
    }

    public void Dispose() => pad?.Dispose();

    private static void SetWindowsPad(ushort heavy, ushort light)
    {
        try { _ = XInputSetState(0, new(heavy, light)); }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { } // an old system without rumble support
    }

    private void SetLinuxPad(ushort heavy, ushort light)
    {
        if (pad?.Rumble(heavy, light) is true) return;
        pad?.Dispose();
        pad = null;
        if (Environment.TickCount64 < nextLook) return;
        nextLook = Environment.TickCount64 + MillisecondsBetweenLooks;
        pad = LinuxPad.Find(heavy, light);
    }

    [LibraryImport("xinput1_4.dll")]
    private static partial uint XInputSetState(uint user, in Vibration vibration);

    private readonly record struct Vibration(ushort Heavy, ushort Light);

    /// <summary>A gamepad as a Linux input device: the effect is uploaded once, then changed while it plays.</summary>
    private sealed partial class LinuxPad(SafeFileHandle device) : IDisposable
    {
        private const string Folder = "/dev/input/by-id";
        private const nuint UploadEffect = 0x40304580; // _IOW('E', 0x80, 48 bytes)
        private const ushort RumbleEffect = 0x50;
        private const ushort ForceFeedback = 0x15;
        private const short NewEffect = -1;
        private const ushort LongestMilliseconds = 5000; // the engine ends a pulse long before that

        private short effect = NewEffect;

        public static LinuxPad? Find(ushort heavy, ushort light)
        {
            if (!Directory.Exists(Folder)) return null;
            foreach (var path in Directory.EnumerateFiles(Folder, "*-event-joystick"))
            {
                try
                {
                    LinuxPad pad = new(File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite));
                    if (pad.Rumble(heavy, light)) return pad;
                    pad.Dispose();
                }
                catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // a gamepad of another user
            }
            return null;
        }

        public bool Rumble(ushort heavy, ushort light)
        {
            Span<byte> description = stackalloc byte[48];
            description.Clear();
            BinaryPrimitives.WriteUInt16LittleEndian(description, RumbleEffect);
            BinaryPrimitives.WriteInt16LittleEndian(description[2..], effect);
            BinaryPrimitives.WriteUInt16LittleEndian(description[10..], LongestMilliseconds);
            BinaryPrimitives.WriteUInt16LittleEndian(description[16..], heavy);
            BinaryPrimitives.WriteUInt16LittleEndian(description[18..], light);
            if (Control(device, UploadEffect, ref description[0]) < 0) return false;
            effect = BinaryPrimitives.ReadInt16LittleEndian(description[2..]);
            return Play(isOn: heavy > 0 || light > 0);
        }

        public void Dispose() => device.Dispose();

        private bool Play(bool isOn)
        {
            Span<byte> command = stackalloc byte[24]; // the first 16 bytes are the time, which the kernel fills in
            command.Clear();
            BinaryPrimitives.WriteUInt16LittleEndian(command[16..], ForceFeedback);
            BinaryPrimitives.WriteInt16LittleEndian(command[18..], effect);
            BinaryPrimitives.WriteInt32LittleEndian(command[20..], isOn ? 1 : 0);
            return Write(device, ref command[0], command.Length) == command.Length;
        }

        [LibraryImport("libc", EntryPoint = "ioctl")]
        private static partial int Control(SafeFileHandle device, nuint request, ref byte data);

        [LibraryImport("libc", EntryPoint = "write")]
        private static partial nint Write(SafeFileHandle device, ref byte data, nint length);
    }
}

/*
 * Answers the game's questions about the computer through SDL, the .NET runtime and, for the
 * graphics device, OpenGL itself. What can't be found out becomes an empty string, -1, a zero or
 * an unknown status instead of an exception. Facts asks anew at each read, and names the renderer
 * only on a thread where an OpenGL context is current.
 */
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Clipboard, browser, display and gamepads of the player's computer.</summary>
internal sealed unsafe class DesktopDevice : Device
{
    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public override bool IsOnline => NetworkInterface.GetIsNetworkAvailable();

    public override DeviceFacts Facts
    {
        get
        {
            // SDL returns null when it can't tell the mode; width, height and refresh rate are
            // then 0.
            SDL_DisplayMode* found = SDL_GetCurrentDisplayMode(SDL_GetPrimaryDisplay());
            SDL_DisplayMode display = found is null ? default : *found;
            int percent;
            SDL_PowerState power = SDL_GetPowerInfo(null, &percent);
            string renderer = GraphicsRenderer();
            return new DeviceFacts
            {
                GraphicsDevice = renderer,
                GraphicsApi = renderer == "" ? "software" : "opengl",
                Language = PreferredLanguage(),
                DisplayWidth = display.w,
                DisplayHeight = display.h,
                RefreshRate = display.refresh_rate,
                BatteryLevel = percent < 0 ? -1 : percent / 100.0,
                Battery = power switch
                {
                    SDL_PowerState.SDL_POWERSTATE_CHARGING => BatteryStatus.Charging,
                    SDL_PowerState.SDL_POWERSTATE_ON_BATTERY => BatteryStatus.Discharging,
                    SDL_PowerState.SDL_POWERSTATE_CHARGED => BatteryStatus.Full,
                    _ => BatteryStatus.Unknown,
                },
            };
        }
    }

    public override bool Vibrate(float strength, float seconds)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD))
            return false;
        using SDLArray<SDL_JoystickID>? gamepads = SDL_GetGamepads();
        if (gamepads is null || gamepads.Count == 0)
            return false;
        // Clamped first, as a strength above 1 wouldn't fit into 16 bits: 0.5 gives 32767, and 2
        // gives 65535 as 1 does.
        ushort force = (ushort)(Math.Clamp(strength, 0, 1) * ushort.MaxValue);
        return SDL_RumbleGamepad(SDL_OpenGamepad(gamepads[0]), force, force, (uint)(seconds * 1000));
    }

    protected override bool Open(Uri address) => SDL_OpenURL(address.AbsoluteUri);

    public override void CollectGarbage()
    {
        GC.Collect();
        // Comes after the collection, so that memory it has just freed can count among the gaps.
        SystemAllocator.GiveGapsBack();
    }

    private static string GraphicsRenderer()
    {
        const uint Renderer = 0x1F01;
        if (SDL_GL_GetCurrentContext() is null)
            return "";
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        return getString is null ? "" : Marshal.PtrToStringUTF8(getString(Renderer)) ?? "";
    }

    private static string PreferredLanguage()
    {
        int count;
        SDL_Locale** locales = SDL_GetPreferredLocales(&count);
        // Copies the first, most preferred language into a managed string; this must happen before
        // the list is freed below.
        string? language = locales is not null && count > 0 ? Marshal.PtrToStringUTF8((nint)locales[0]->language) : null;
        SDL_free(locales);
        return language ?? "";
    }
}

using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Clipboard, browser and gamepads of the player's computer.</summary>
internal sealed unsafe class DesktopDevice : Device
{
    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public override bool Vibrate(float strength, float seconds)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD))
            return false;
        using SDLArray<SDL_JoystickID>? gamepads = SDL_GetGamepads();
        if (gamepads is null || gamepads.Count == 0)
            return false;
        ushort force = (ushort)(Math.Clamp(strength, 0, 1) * ushort.MaxValue);
        return SDL_RumbleGamepad(SDL_OpenGamepad(gamepads[0]), force, force, (uint)(seconds * 1000));
    }

    protected override bool Open(Uri address) => SDL_OpenURL(address.AbsoluteUri);

    public override void CollectGarbage() => GC.Collect();
}

/*
 * Drains SDL's event queue on each call of Read and turns it into calls on the app: pointer
 * changes, keys, typed text and focus. Take picks the case for one event; mouse events go on to
 * Report, which converts their coordinates, and key presses to Press, which keeps the full-screen
 * keys for itself and has KeyOf translate the rest. Text entry and the minimised state come from
 * no event: Read compares them with the window each time and acts on a difference.
 */
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Tells the game what happens to its window.</summary>
internal sealed unsafe class WindowEvents(App app, SDL_Window* window)
{
    /// <summary>
    /// Read once, so the app must have its WindowScreen before this is built: any other screen
    /// fails the cast, and one set later is not followed.
    /// </summary>
    private readonly WindowScreen screen = (WindowScreen)app.Screen;

    public bool IsClosed { get; private set; }

    public void Read()
    {
        // SDL is called only when the wish and the window's state differ; a wish that arises
        // during a frame takes effect at the next Read.
        if (app.Keyboard.IsWanted != SDL_TextInputActive(window))
            FollowTextEntry();
        SDL_Event next;
        while (SDL_PollEvent(&next))
            Take(next);
        // Asked and not told: a window comes back by several events, which differ between systems.
        bool isMinimised = SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);
        // App.Pause raises PauseChanged on every call without comparing, so only a real change may
        // reach it.
        if (isMinimised != app.IsPaused)
            app.Pause(isMinimised);
    }

    private void Take(SDL_Event next)
    {
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                // Only sets the flag: the rest of the queue is still handled, and the caller has
                // to look at it.
                IsClosed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                // Report turns y round by the screen's height, so the new size has to be taken
                // before later mouse events are converted.
                screen.FollowWindow();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                // The release of a button that is held now may go to another window.
                app.Pointer.Report(new PointerChange(PointerAction.Cancel, app.Pointer.Position));
                app.LoseFocus();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                app.GainFocus();
                break;
            // The loss of a recording device matches no case and passes unnoticed.
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED when !next.adevice.recording:
                Log.Warning("[Speaker] A sound device is gone; the game goes on with the next one, or in silence");
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Report(PointerAction.Move, next.motion.x, next.motion.y);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                // Leaving is told as a move to a point just outside: at density 2 and height 1600
                // it becomes (-2, 1602).
                Report(PointerAction.Move, -1, -1);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Report(PointerAction.Press, next.button.x, next.button.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Report(PointerAction.Release, next.button.x, next.button.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Report(PointerAction.Scroll, next.wheel.mouse_x, next.wheel.mouse_y, new Vector2(next.wheel.x, next.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                app.Keyboard.Type(next.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Press(next.key);
                break;
        }
    }

    private void Press(SDL_KeyboardEvent pressed)
    {
        // Repeats of a held F11 fail this test and end as Key.None, so the mode does not flicker.
        // Escape leaves full screen without reaching the game; in a plain window it goes on as
        // Key.Escape.
        if (pressed.key == SDL_Keycode.SDLK_F11 && !pressed.repeat)
            screen.IsFullScreen = !screen.IsFullScreen;
        else if (pressed.key == SDL_Keycode.SDLK_ESCAPE && screen.IsFullScreen)
            screen.IsFullScreen = false;
        else if (KeyOf(pressed) is var key and not Key.None)
            app.Keyboard.Press(key, pressed.repeat);
    }

    private static Key KeyOf(SDL_KeyboardEvent pressed)
    {
        // With Ctrl or the system key held only these four count; Ctrl+Left, for example, gives
        // None.
        if ((pressed.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0)
        {
            return pressed.key switch
            {
                SDL_Keycode.SDLK_A => Key.SelectAll,
                SDL_Keycode.SDLK_C => Key.Copy,
                SDL_Keycode.SDLK_V => Key.Paste,
                SDL_Keycode.SDLK_X => Key.Cut,
                _ => Key.None,
            };
        }
        // Letters and digits give None here, since their characters arrive as text input events.
        return pressed.key switch
        {
            SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
            SDL_Keycode.SDLK_ESCAPE => Key.Escape,
            SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
            SDL_Keycode.SDLK_DELETE => Key.Delete,
            SDL_Keycode.SDLK_TAB => Key.Tab,
            SDL_Keycode.SDLK_SPACE => Key.Space,
            SDL_Keycode.SDLK_LEFT => Key.Left,
            SDL_Keycode.SDLK_RIGHT => Key.Right,
            SDL_Keycode.SDLK_UP => Key.Up,
            SDL_Keycode.SDLK_DOWN => Key.Down,
            SDL_Keycode.SDLK_HOME => Key.Home,
            SDL_Keycode.SDLK_END => Key.End,
            _ => Key.None,
        };
    }

    // Windows count points from the upper left, the game pixels from the lower left.
    private void Report(PointerAction action, float x, float y, Vector2 scroll = default)
    {
        float density = SDL_GetWindowPixelDensity(window);
        // At density 2 and a height of 1600 pixels, the point (100, 50) becomes (200, 1500). The
        // scroll amount is passed on unscaled.
        app.Pointer.Report(new PointerChange(action, new Vector2(x * density, screen.Height - y * density), Scroll: scroll));
    }

    private void FollowTextEntry()
    {
        if (app.Keyboard.IsWanted)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
    }
}

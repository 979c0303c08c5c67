/*
 * Puts made-up events into SDL's queue and checks what DesktopControls makes of them: touches,
 * keys, unfinished text, the mouse arrow and gamepads. The constructor takes a WindowTurn, opens a
 * window, connects the controls and reports the window as focused. After that each call of Next is
 * one frame: it pushes its events, lets window and controls take them, and the test then reads the
 * controls. Events given to one Next therefore happen within the same frame, and many cases here
 * turn on that. Gamepads are virtual SDL joysticks, whose rumble comes back through Feel into a
 * static list.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Tollmire.Host;
using Tollmire.Host.Desktop;
using static SDL.SDL3;

namespace Tollmire.Tests.Platform;

/// <summary>What a player's hands do, from this computer's events to what the game is told. Pads and fingers are made up.</summary>
public sealed unsafe class ControlsTests : IDisposable
{
    /// <summary>
    /// A field's initializer runs before the body of the constructor, so the turn is taken before
    /// the window opens.
    /// </summary>
    readonly WindowTurn turn = new();
    readonly DesktopWindow window;
    readonly DesktopControls controls;

    public ControlsTests()
    {
        // When a constructor throws there is no object for xUnit to dispose, so the turn has to be
        // given back here.
        try { window = new DesktopWindow("Controls", 720, 480); }
        catch
        {
            turn.Dispose();     // or all others would wait for ever
            throw;
        }
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1"u8); // without a window manager nothing is in front
        controls = new DesktopControls(window);
        // The focus is reported by hand, because without a window manager nobody else may do it.
        Next(new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED } });
    }

    public void Dispose()
    {
        // The reverse of the way they were made: the controls need the window, and the turn goes
        // last, when the next test may open its own.
        controls.Dispose();
        window.Dispose();
        turn.Dispose();
    }

    /// <summary>A frame, after these things have happened.</summary>
    void Next(params SDL_Event[] events)
    {
        foreach (SDL_Event each in events)
        {
            // The copy gives a local whose address can be taken, which a foreach variable does not
            // allow. SDL copies the event into its queue, so the pointer need not outlast the
            // call.
            SDL_Event e = each;
            Assert.True(SDL_PushEvent(&e));
        }
        // The window takes the events first and hands them to the controls, which then settle what
        // holds for this frame. What a test reads before both are done is the frame before.
        window.TakeEvents(controls);
        controls.TakeEvents();
    }

    /// <summary>
    /// SDL_Event is a union, so the type is written through the same member as the data. Fingers
    /// are given as parts of the window: 0.5 and 0.5 become 360 and 240 at 720 by 480.
    /// </summary>
    static SDL_Event Finger(SDL_EventType what, int finger, float x, float y) =>
        new() { tfinger = new() { type = what, fingerID = (SDL_FingerID)(ulong)finger, x = x, y = y } };

    /// <summary>
    /// The scancode says which key was struck and the letter what stands on it. Left out, the
    /// letter is 0 and the scancode has to decide.
    /// </summary>
    static SDL_Event Stroke(SDL_Scancode key, bool down, bool alt = false, SDL_Keycode letter = default) => new()
    {
        key = new()
        {
            type = down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP,
            scancode = key, key = letter, down = down, mod = alt ? SDL_Keymod.SDL_KMOD_LALT : 0,
        },
    };

    [WindowFact]
    public void Three_fingers_are_felt_and_a_fourth_is_not()
    {
        const SDL_EventType Down = SDL_EventType.SDL_EVENT_FINGER_DOWN;
        // Fingers get places 0, 1 and 2 in the order in which they come, whatever SDL's numbers
        // for them are. Number 40 finds none free and is dropped.
        Next(Finger(Down, 71, 0.5f, 0.5f), Finger(Down, 12, 0, 0), Finger(Down, 35, 0.25f, 1), Finger(Down, 40, 1, 1));
        Assert.Equal([new(0, 360, 240, TouchPhase.Began), new(1, 0, 0, TouchPhase.Began), new(2, 180, 480, TouchPhase.Began)], controls.Touches.ToArray());

        Next(Finger(SDL_EventType.SDL_EVENT_FINGER_MOTION, 71, 0.25f, 0.5f),
            Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 12, 0, 0), Finger(SDL_EventType.SDL_EVENT_FINGER_CANCELED, 35, 0.25f, 1));
        Assert.Equal([TouchPhase.Moved, TouchPhase.Ended, TouchPhase.Canceled], controls.Touches.ToArray().Select(touch => touch.Phase));

        // Places 1 and 2 are both free by now, and the new finger gets 1. Finger 71 has not moved
        // since, so it is stationary at 180,240.
        Next(Finger(Down, 12, 1, 0)); // takes the first free place
        Assert.Equal([new(0, 180, 240, TouchPhase.Stationary), new(1, 720, 0, TouchPhase.Began)], controls.Touches.ToArray());
        // Fingers that lie on the window when it loses the focus are cancelled, not ended, so
        // nothing counts as a tap.
        Next(new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } });
        Assert.All(controls.Touches.ToArray(), touch => Assert.Equal(TouchPhase.Canceled, touch.Phase));
    }

    [WindowFact]
    public void The_mouse_is_a_finger_while_its_button_is_down()
    {
        static SDL_Event Move(float x) => new() { motion = new() { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = x, y = 9 } };
        static SDL_Event Button(bool down, float x) => new()
        {
            button = new()
            {
                type = down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, button = 1, down = down, x = x, y = 9,
            },
        };
        Next(Move(5));
        Assert.Empty(controls.Touches.ToArray());
        Next(Button(down: true, 5));
        Assert.Equal([new(0, 5, 9, TouchPhase.Began)], controls.Touches.ToArray());
        Next(Move(70));
        Assert.Equal([new(0, 70, 9, TouchPhase.Moved)], controls.Touches.ToArray());
        // The touch ends where the button was let go, at 70; the move to 80 after it no longer
        // belongs to it.
        Next(Button(down: false, 70), Move(80));
        Assert.Equal([new(0, 70, 9, TouchPhase.Ended)], controls.Touches.ToArray());
        // Press and release in one frame would hide the click, so they are spread over two: it
        // begins at 5 now and ends at 90 in the next frame.
        Next(Button(down: true, 5), Move(70), Button(down: false, 90));         // all in one frame
        Assert.Equal([new(0, 5, 9, TouchPhase.Began)], controls.Touches.ToArray());
        Next();
        Assert.Equal([new(0, 90, 9, TouchPhase.Ended)], controls.Touches.ToArray());
        Next(Button(down: true, 5));
        // The touch from the frame before ends first, at 5. The new press at 90 may neither move
        // that end nor hide it.
        Next(Button(down: false, 5), Button(down: true, 90));                   // lifted where it was, and not where it is pressed next
        Assert.Equal([new(0, 5, 9, TouchPhase.Ended)], controls.Touches.ToArray());
        Next(Button(down: false, 90), new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_RESIZED } });
        Assert.Null(controls.Pointer);                                          // it lies on something else now
    }

    [WindowFact(Needs = SlowWindowManager.Library)]
    public void A_click_at_which_a_window_manager_looks_first_is_still_one()
    {
        window.Present(() => { });
        int x, y;
        // SDL hands over a list that must be freed, which "using" does. The position turns a place
        // in the window into one on the screen: the click falls 50 right of and 50 below its
        // corner.
        using (var windows = SDL_GetWindows()!) SDL_GetWindowPosition(windows[0], &x, &y);
        using var manager = new SlowWindowManager();
        manager.Click(x + 50, y + 50);
        var phases = new List<TouchPhase>();
        // The manager keeps the click back for three frames and then hands it on. Over the six
        // frames together there must be one beginning and one end, with nothing cancelled or
        // doubled.
        for (int frame = 0; frame < 6; frame++)
        {
            Next();
            foreach (Touch touch in controls.Touches) phases.Add(touch.Phase);
            if (frame == 2) manager.HandOn();
        }
        Assert.Equal([TouchPhase.Began, TouchPhase.Ended], phases);
    }

    [WindowFact]
    public void Enter_with_Alt_is_a_key_of_its_own_and_two_keys_can_mean_the_same()
    {
        // The second stroke lets go without Alt. It must still release what the first one pressed,
        // and Enter must not be left held.
        Next(Stroke(SDL_Scancode.SDL_SCANCODE_RETURN, true, alt: true), Stroke(SDL_Scancode.SDL_SCANCODE_RETURN, false));
        Assert.Equal((true, false), (controls.Pressed(Key.AltEnter), controls.Held(Key.Enter)));

        // Two keys that mean the same: it is held until both are let go, however short one of them was.
        Next(Stroke(SDL_Scancode.SDL_SCANCODE_RETURN, true), Stroke(SDL_Scancode.SDL_SCANCODE_KP_ENTER, true), Stroke(SDL_Scancode.SDL_SCANCODE_RETURN, false));
        // Return went down and up within this frame, and the press is still reported.
        Assert.True(controls.Pressed(Key.Enter));
        Next();
        Assert.True(controls.Held(Key.Enter));
        Next(Stroke(SDL_Scancode.SDL_SCANCODE_KP_ENTER, false));
        Assert.False(controls.Held(Key.Enter));
    }

    [WindowFact]
    public void Letters_are_what_stands_on_their_keys()
    {
        const SDL_Scancode BesideT = SDL_Scancode.SDL_SCANCODE_Y;
        // The key lies where an American keyboard has its Y but bears a Z, and the letter counts.
        Next(Stroke(BesideT, true, letter: SDL_Keycode.SDLK_Z));                // a German keyboard
        Assert.Equal((true, false), (controls.Held(Key.Z), controls.Held(Key.Y)));
        // The same key is let go under another letter. The release must find the Z that it
        // pressed, or Z would stay held for ever.
        Next(Stroke(BesideT, false, letter: SDL_Keycode.SDLK_Y));               // which has become an American one
        Assert.False(controls.Held(Key.Z));
        // A sign that is none of the game's keys falls back on the place of the key, so the game
        // can still be played.
        Next(Stroke(BesideT, true, letter: (SDL_Keycode)'ん'));
        Assert.True(controls.Held(Key.Y));
    }

    [WindowFact]
    public void What_an_input_method_holds_goes_with_the_page_and_with_the_window()
    {
        // The event carries a bare pointer, so the text must stay pinned until the last frame that
        // uses it. SDL's text ends with a zero byte, which C# puts behind a u8 literal.
        fixed (byte* text = "そら"u8)
        {
            var held = new SDL_Event { edit = new() { type = SDL_EventType.SDL_EVENT_TEXT_EDITING, text = text } };
            Next(held);
            Assert.Equal("そら", controls.Unconfirmed);
            Next(Stroke(SDL_Scancode.SDL_SCANCODE_BACKSPACE, true));                // takes a letter from it, and none from the page
            Assert.Equal(("", false), (controls.Typed, controls.Held(Key.Backspace)));
            // With nobody left to take letters, the unfinished text is dropped at once, without
            // waiting for a frame.
            controls.TakesLetters = null;
            Assert.Equal("", controls.Unconfirmed);
            Next(held, new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } });
            Assert.Equal("", controls.Unconfirmed);
        }
    }

    [WindowFact]
    public void The_arrow_of_the_mouse_is_seen_while_it_is_used()
    {
        var mouse = new SDL_Event { motion = new() { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = 5, y = 5 } };
        // Mouse and key in the same frame: the key comes later and hides the arrow.
        Next(mouse, Stroke(SDL_Scancode.SDL_SCANCODE_RIGHT, true));
        Assert.False(SDL_CursorVisible());
        // Letting a key go does not count as using the keyboard, so the mouse brings the arrow
        // back.
        Next(mouse, Stroke(SDL_Scancode.SDL_SCANCODE_RIGHT, false));
        Assert.True(SDL_CursorVisible());
        Next(Stroke(SDL_Scancode.SDL_SCANCODE_RIGHT, true), new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } });
        Assert.True(SDL_CursorVisible()); // other windows lie beside this one
    }

    [WindowFact]
    public void Gamepads_play_together_rumble_and_come_and_go()
    {
        SDL_JoystickID first = Attach(), second = Attach();
        Next();
        Assert.True(controls.PadConnected);
        // The test opens the pads for itself to be able to set their buttons and sticks, and
        // closes each before it is detached.
        SDL_Joystick* one = SDL_OpenJoystick(first), other = SDL_OpenJoystick(second);

        SDL_SetJoystickVirtualButton(one, (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, true);
        // SDL counts a stick pushed up as negative. The controls turn that round, so -32768
        // becomes 1.
        SDL_SetJoystickVirtualAxis(other, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MinValue);
        Next();
        // The button comes from the first pad and the stick from the second, and both are read as
        // if from one.
        Assert.True(controls.Pressed(PadButton.A));
        Assert.False(SDL_CursorVisible());
        Assert.Equal((0, 1), (controls.Axis(PadAxis.LeftX), controls.Axis(PadAxis.LeftY)));

        // The list is static and may hold earlier calls. After clearing, one call at full strength
        // is expected for each of the two pads.
        strength.Clear();
        controls.Rumble();
        Assert.Equal([(short.MaxValue, short.MaxValue), (short.MaxValue, short.MaxValue)], strength);

        SDL_CloseJoystick(one);
        Assert.True(SDL_DetachVirtualJoystick(first));
        Next();
        Assert.True(controls.PadConnected);
        // The button was never let go, yet it must not stay held once its pad is gone.
        Assert.False(controls.Held(PadButton.A));
        SDL_CloseJoystick(other);
        Assert.True(SDL_DetachVirtualJoystick(second));
        Next();
        Assert.False(controls.PadConnected);
    }

    static readonly List<(int Low, int High)> strength = [];

    /// <summary>
    /// SDL calls this through a bare function pointer, so it must be static and use C's calling
    /// convention. That is why the list is static too. True tells SDL that the rumble worked.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Feel(nint pad, ushort low, ushort high)
    {
        strength.Add((low, high));
        return true;
    }

    static SDL_JoystickID Attach()
    {
        // SDL knows the layout by the size given as version. Buttons count from 0, so the last one
        // wanted plus 1 is their number.
        var pad = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc), type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD, Rumble = &Feel,
            naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT, nbuttons = (ushort)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT + 1,
        };
        return SDL_AttachVirtualJoystick(&pad);
    }
}

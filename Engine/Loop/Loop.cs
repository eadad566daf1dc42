namespace Engine;

/// <summary>
/// The order of a frame. The window calls <see cref="Step"/> with the measured time; tests and the pilot call it with whatever
/// time they like.
/// </summary>
public static class Loop
{
    static readonly List<Component> RunningComponents = [];
    static readonly List<Component> NewComponents = [];

    /// <summary>Runs when the input of a frame is known, before the frames of all components: touches on the UI.</summary>
    public static event Action? InputRead;

    /// <summary>Runs after the frames of all components and before their late frames: animation.</summary>
    public static event Action? Animating;

    /// <summary>Runs after all late frames: layout, drawing, sound.</summary>
    public static event Action? Presenting;

    /// <summary>Runs when the player closes the window: a listener may ask the player first, and then ends the program itself.</summary>
    public static event Action? Closing;

    public static bool QuitRequested { get; private set; }

    internal static void Register(Component component) => NewComponents.Add(component);

    public static void Step(float seconds)
    {
        Clock.Advance(seconds);
        Input.Poll();
        Scenes.Update();
        StartNewComponents();
        InputRead?.Invoke();
        for (int i = 0; i < RunningComponents.Count; i++)
        {
            try
            {
                RunningComponents[i].Frame();
            }
            catch (Exception exception)
            {
                Guard.Report(RunningComponents[i], exception);
            }
        }
        Routines.Resume(WaitPoint.Frame);
        StartNewComponents();
        Animating?.Invoke();
        for (int i = 0; i < RunningComponents.Count; i++)
        {
            try
            {
                RunningComponents[i].LateFrame();
            }
            catch (Exception exception)
            {
                Guard.Report(RunningComponents[i], exception);
            }
        }
        Presenting?.Invoke();
        Routines.Resume(WaitPoint.FrameEnd);
        RunningComponents.RemoveAll(static component => !(component.IsInLoop = component.NeedsFrames));
    }

    /// <summary>Start hooks run before the first frame, and may themselves bring more components to life.</summary>
    static void StartNewComponents()
    {
        for (int i = 0; i < NewComponents.Count; i++)
        {
            Component component = NewComponents[i];
            component.Start();
            if (!component.NeedsFrames || component.IsInLoop) continue;
            component.IsInLoop = true;
            RunningComponents.Add(component);
        }
        NewComponents.Clear();
    }

    /// <summary>
    /// Tells every component that the player has switched to another program, or has returned. The game continues to run.
    /// </summary>
    public static void Pause(bool isPaused) => ForEachComponent(component => component.Pause(isPaused));

    /// <summary>Asks the program to end after this frame.</summary>
    public static void RequestQuit() => QuitRequested = true;

    /// <summary>Called when the player closes the window. If nothing listens, the program ends.</summary>
    public static void RequestClose()
    {
        if (Closing is null) RequestQuit();
        else Closing();
    }

    /// <summary>Tells every component that the program ends.</summary>
    public static void Quit() => ForEachComponent(component => component.Quit());

    static void ForEachComponent(Action<Component> action)
    {
        foreach (Component component in Scenes.AllComponents())
            Guard.Run(component, action);
    }

    /// <summary>Empties the world and sets the clocks to zero: each test begins here.</summary>
    public static void Reset()
    {
        Scenes.Reset();
        Routines.Reset();
        Pointers.Reset();
        RunningComponents.Clear();
        NewComponents.Clear();
        Clock.Reset();
        Dissolve.Reset();
        MotionBlur.Enabled = false;
        ParticleSystem.Wind = default;
        QuitRequested = false;
    }
}

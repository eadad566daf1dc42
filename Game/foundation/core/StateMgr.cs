namespace Plumefrolic;

/// <summary>A state machine with one current state or none. Scenes and cameras are its states.</summary>
public abstract class StateMgr
{
    readonly Dictionary<string, State> states = [];
    State? currentState;

    /// <param name="makeCurrent">Makes the state current if there is none yet.</param>
    public void AddState(State state, bool makeCurrent)
    {
        states.Add(state.ToString(), state);
        if (currentState is null && makeCurrent) ChangeState(state);
    }

    /// <summary>An unknown name leaves the machine without a current state.</summary>
    public void ChangeState(string stateName) => ChangeState(states.GetValueOrDefault(stateName));

    public void ChangeState(State? newState)
    {
        if (newState == currentState && newState is null or { CheckSame: true }) return;
        currentState?.OnExit(newState);
        newState?.OnEnter(currentState);
        currentState = newState;
        OnStateChange(newState);
    }

    public State? GetState() => currentState;

    public T? GetState<T>(string stateName) where T : State => (T?)states.GetValueOrDefault(stateName);

    public virtual void Update() => currentState?.Update();

    public virtual void UpdateTime(float deltatime) => currentState?.UpdateTime(deltatime);

    public virtual void LateUpdateTime(float deltatime) => currentState?.LateUpdateTime(deltatime);

    public virtual void OnGUI() => currentState?.OnGUI();

    protected virtual void OnStateChange(State? state) { }
}

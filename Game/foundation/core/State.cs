namespace Plumefrolic;

/// <summary>One state of a <see cref="StateMgr"/>, known by its class name.</summary>
public abstract class State
{
    protected bool mCheckSame = true;

    /// <summary>If false, a change to the current state leaves and enters it again.</summary>
    public bool CheckSame => mCheckSame;

    public virtual void OnEnter(State? oldState) { }

    public virtual void OnExit(State? newState) { }

    public virtual void Update() { }

    public virtual void UpdateTime(float deltatime) { }

    public virtual void LateUpdateTime(float deltatime) { }

    public virtual void OnGUI() { }

    public override string ToString() => GetType().Name;
}

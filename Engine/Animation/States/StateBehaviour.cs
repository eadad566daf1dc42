namespace Engine;

/// <summary>
/// An additional action when an animator enters or leaves a state. A controller names the class inside the state and sets its public
/// fields. All animators with that controller share the instance, so it must not store anything about them; their
/// <see cref="Animator.Parameters"/> do.
/// </summary>
public abstract class StateBehaviour
{
    public virtual void OnEntered(Animator animator) { }

    public virtual void OnExited(Animator animator) { }
}

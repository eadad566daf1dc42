namespace Plumefrolic;

/// <summary>An object that a <see cref="TweenActiveControl"/> shows or hides.</summary>
[TemplateRecord]
public sealed class ActiveToggleElement
{
    [Optional] public SceneObject? gameObject_;

    /// <summary>Reverts the change at the end.</summary>
    public bool endRevert_ = true;
}

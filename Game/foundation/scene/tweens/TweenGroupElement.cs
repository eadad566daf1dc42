namespace Plumefrolic;

/// <summary>A group's role in a set: a step of the sequence, or an animation that runs in parallel.</summary>
[TemplateRecord]
public sealed class TweenGroupElement
{
    public TweenGroup groupObject_;
    public bool isSequence_ = true;
}

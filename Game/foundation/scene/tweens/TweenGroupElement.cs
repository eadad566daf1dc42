namespace Plumefrolic;

/// <summary>A group's part in a set: a step of the sequence, or something that goes on beside it.</summary>
[TemplateRecord]
public sealed class TweenGroupElement
{
    public TweenGroup groupObject_;
    public bool isSequence_ = true;
}

namespace Plumefrolic;

/// <summary>
/// Lets golfers pass behind and in front of things: those further down on the screen are drawn later. The pivot marks where a thing stands.
/// </summary>
public sealed class DepthOrder : Component
{
    protected override void OnLateFrame()
    {
        for (int i = 1; i < Transform.ChildCount; i++)
            for (int k = i; k > 0 && Transform.Child(k - 1).LocalPosition.Y < Transform.Child(k).LocalPosition.Y; k--)
                Transform.Child(k).SiblingIndex = k - 1;
    }
}

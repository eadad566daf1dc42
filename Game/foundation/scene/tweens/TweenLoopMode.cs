namespace Plumefrolic;

/// <summary>What a tween does when it has reached its end and has plays left.</summary>
public enum TweenLoopMode
{
    once = 35,
    clamp = 36,
    pingPong = 37,
}

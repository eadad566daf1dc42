namespace Plumefrolic;

/// <summary>What a tween does at the end of a run if it has runs left.</summary>
public enum TweenLoopMode
{
    once = 35,
    clamp = 36,
    pingPong = 37,
}

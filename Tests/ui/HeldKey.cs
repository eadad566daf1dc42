using Engine;

namespace Plumefrolic.Tests;

/// <summary>A keyboard on which one key is held down.</summary>
sealed class HeldKey(Key key) : IInputDevice
{
    public void Poll(InputState state) => state.Held.Add(key);
}

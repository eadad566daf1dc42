namespace Engine;

/// <summary>What the loop reads once a frame: the window's mouse, fingers and keys, or the pilot's.</summary>
public interface IInputDevice
{
    void Poll(InputState state);
}

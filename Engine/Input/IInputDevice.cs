namespace Engine;

/// <summary>The input that the loop reads once a frame: the window's mouse, touches and keys, or the pilot's.</summary>
public interface IInputDevice
{
    void Poll(InputState state);
}

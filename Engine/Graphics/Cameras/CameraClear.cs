namespace Engine;

/// <summary>What a camera clears before it draws.</summary>
public enum CameraClear
{
    /// <summary>The whole picture, with the landscape's sky or, without one, the background colour.</summary>
    Sky,
    /// <summary>The whole picture, with the background colour.</summary>
    Color,
    /// <summary>Only the depth: the camera draws in front of earlier ones.</summary>
    Depth,
    Nothing,
}

namespace Engine;

/// <summary>The forms that one shader source takes, by what is drawn and for which purpose. Sources see the names in capitals.</summary>
[Flags]
enum ShaderForm
{
    None = 0,
    Skinned = 1,
    Instanced = 2,
    Depth = 4,
    Outline = 8,
}

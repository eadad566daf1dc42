namespace Engine;

/// <summary>The purpose of a view. Objects draw less detail in shadows and mirrors.</summary>
enum Pass
{
    Picture,
    Shadow,
    Mirror,
}

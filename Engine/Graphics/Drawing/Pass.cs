namespace Engine;

/// <summary>What a view is for. Things show less of themselves in a shadow or a mirror.</summary>
enum Pass
{
    Picture,
    Shadow,
    Mirror,
}

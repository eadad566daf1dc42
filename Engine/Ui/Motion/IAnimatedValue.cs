namespace Engine;

/// <summary>A component with one number that a clip can move: how full an image is, how far a word has appeared.</summary>
interface IAnimatedValue
{
    float AnimatedValue { set; }
}

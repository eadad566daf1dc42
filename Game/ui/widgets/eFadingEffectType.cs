namespace Q4;

public enum eFadingEffectType
{
    color,
    animation,
}

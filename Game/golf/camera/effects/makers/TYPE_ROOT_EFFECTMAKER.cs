namespace Q4.effect;

/// <summary>What triggered an effect. All effects of one kind can be ended together.</summary>
public enum TYPE_ROOT_EFFECTMAKER
{
    NULL = 0,
    SKILL_CAST = 1,
    SKILL_OBJECT = 2,
    CADDIE = 3,
    ANIMATION = 4,
    COUNT = 5,
}

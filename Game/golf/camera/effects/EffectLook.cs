using System.Numerics;

namespace Plumefrolic;

/// <summary>How a burst looks: what flies, how many, how fast and for how long.</summary>
sealed record EffectLook(string Material, string Color, int Count, float Size, float Speed, float Life, float Fall = 6f)
{
    static readonly EffectLook Grass = new("grass", "8FBF4A", 16, 0.05f, 2.6f, 0.8f);
    static readonly EffectLook Tuft = new("grass", "6F9B3C", 26, 0.07f, 3.2f, 1f);
    static readonly EffectLook Sand = new("puff", "F0D9A0", 24, 0.16f, 2.8f, 0.9f);
    static readonly EffectLook Splash = new("puff", "DDF6FF", 40, 0.22f, 4.4f, 1f, 9f);
    static readonly EffectLook Leaves = new("petal", "8FC25A", 18, 0.1f, 1.4f, 1.6f, 2f);
    static readonly EffectLook Sparks = new("spark", "FFE372", 24, 0.16f, 3f, 0.7f, 1f);
    static readonly EffectLook Feathers = new("feather", "FFFFFF", 50, 0.3f, 5f, 2.6f, 2.2f);

    /// <summary>Null for an effect that nothing shows.</summary>
    public static EffectLook? Of(INGAMEEFFECT effect) => effect switch
    {
        INGAMEEFFECT.IGE_BALLSHOT_FAIRWAY or INGAMEEFFECT.IGE_BALLBOUND_FAIRWAY or INGAMEEFFECT.IGE_BALLBOUND_FAIRWAY2 or INGAMEEFFECT.IGE_BALLBOUND_GREEN => Grass,
        INGAMEEFFECT.IGE_BALLSHOT_ROUGH or INGAMEEFFECT.IGE_BALLBOUND_ROUGH or INGAMEEFFECT.IGE_BALLBOUND_ROUGH2 => Tuft,
        INGAMEEFFECT.IGE_BALLSHOT_BUNKER or INGAMEEFFECT.IGE_BALLBOUND_BUNKER => Sand,
        INGAMEEFFECT.IGE_BALLBOUND_WATER => Splash,
        INGAMEEFFECT.IGE_BALLOBJECTBOUND_LEAF_A or INGAMEEFFECT.IGE_BALLOBJECTBOUND_LEAF_B => Leaves,
        INGAMEEFFECT.IGE_BALLSHOT_PERFECTSHOT or INGAMEEFFECT.IGE_BALLSHOT_NICESHOT or INGAMEEFFECT.IGE_BALLOBJECTBOUND_TREE or INGAMEEFFECT.IGE_BALLOBJECTBOUND_ROCK => Sparks,
        INGAMEEFFECT.IGE_CONGRATULATION_ALBATROSS or INGAMEEFFECT.IGE_CONGRATULATION_EAGLE => Feathers,
        _ => null,
    };

    public void Dress(ParticleSystem system)
    {
        system.Material = Assets.Load<Engine.Material>("Effects/" + Material);
        system.MostParticles = Count * 2;
        system.StartSize = Size;
        system.Acceleration = new Vector3(0f, -Fall, 0f);
        system.Drag = 1.5f;
        system.Emitter.Color = system.Emitter.OtherColor = Engine.Color.Parse(Color);
        system.Emitter.Spread = 55f;
        system.Emitter.Speed = new Vector2(Speed * 0.4f, Speed);
        system.Emitter.Lifetime = new Vector2(Life * 0.6f, Life);
        system.Emitter.Rotation = new Vector2(0f, 360f);
        system.Emitter.Spin = new Vector2(-200f, 200f);
        system.Emitter.SizeVariation = 0.5f;
        system.Transform.LocalEuler = new Vector3(-90f, 0f, 0f); // particles leave along the forward axis
    }
}

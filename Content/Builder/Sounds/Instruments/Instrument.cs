using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>Makes the sound of one note.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "type")]
[JsonDerivedType(typeof(StruckInstrument), "struck")]
[JsonDerivedType(typeof(PluckedInstrument), "pluck")]
[JsonDerivedType(typeof(ReedInstrument), "reed")]
abstract record Instrument
{
    public const double DefaultLength = 250;

    /// <param name="length">How long the player blows, in milliseconds. Struck and plucked notes ring on their own.</param>
    public abstract double[] Play(double hertz, int count, double rate, double length, Dice dice);

    /// <summary>Whether notes ring on until they are silenced.</summary>
    [JsonIgnore]
    public virtual bool RingsOn => true;
}

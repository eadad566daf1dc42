using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Speaks without words: puffs of air and breath, coloured by a mouth that moves from letter to letter.</summary>
sealed class SpeechSynthesizer(Speaker speaker, double rate, Dice dice)
{
    const int SamplesPerStep = 16;

    /// <summary>The time constants with which voice and mouth approach the next letter, in seconds.</summary>
    const double VoiceEase = 0.01, MouthEase = 0.015;

    /// <summary>Seconds in which the last sound dies away.</summary>
    const double TailSeconds = 0.1;

    /// <summary>The fraction of each oscillation in which the throat is open, and the average airflow.</summary>
    const double OpenFraction = 0.62, AverageFlow = 0.35;

    /// <summary>Random variation: of pitch and strength between oscillations, and of the pitch over time.</summary>
    const double PitchJitter = 0.01, LoudnessJitter = 0.1, PitchDrift = 0.012;

    /// <summary>How loud breath is, relative to the voice.</summary>
    const double BreathLoudness = 0.25;

    /// <summary>The upper two resonances, which are the same for all letters, in hertz for an adult man.</summary>
    const double FourthResonance = 3400, FifthResonance = 4300;

    static readonly double[] ResonanceQs = [4, 10, 13, 13, 11];

    readonly double voiceFactor = 1 - Math.Exp(-1 / (VoiceEase * rate)), throatFactor = 1 - Math.Exp(-Math.Tau * speaker.Bright / rate);
    readonly float mouthFactor = (float)(1 - Math.Exp(-1 / (MouthEase * rate)));
    readonly double breath = Decibels.ToFactor(speaker.Breath);
    readonly Filter[] resonances = [.. ResonanceQs.Select(q => new Filter(q * speaker.Clear))];
    double phase, periodFactor = 1, strength = 1, drift, airflow;
    double tone, air, roll, semitones;

    /// <summary>The mouth's shape, and the intermediate value that it follows, so that movements start smoothly.</summary>
    Vector3 shape, targetShape;

    public double[] Say(SpokenLine line)
    {
        int[] lengths = [.. line.Syllables.Select(syllable => (int)(syllable.Milliseconds / speaker.Tempo * rate / 1000))];
        var sound = new double[lengths.Sum() + (int)(TailSeconds * rate)];
        shape = targetShape = line.Syllables[0].Mouths[0].Shape;
        semitones = line.Syllables[0].Semitones[0];
        int sample = 0;
        foreach ((Syllable syllable, int length) in line.Syllables.Zip(lengths))
            for (int i = 0; i < length; i++, sample++) sound[sample] = NextSample(sample, syllable, (double)i / length);
        for (; sample < sound.Length; sample++) sound[sample] = NextSample(sample, line.Syllables[^1], 1);
        for (int i = sound.Length - 1; i > 0; i--) sound[i] -= sound[i - 1]; // the lips radiate high tones better
        return sound;
    }

    double NextSample(int sample, Syllable syllable, double fraction)
    {
        ApproachLetter(syllable, fraction);
        if (sample % SamplesPerStep == 0) TuneResonances();
        double seconds = sample / rate;
        double vibrato = speaker.Vibrato.Depth * Math.Sin(Math.Tau * speaker.Vibrato.Speed * seconds);
        double opening = NextOpening(speaker.Pitch * Math.Pow(2, (semitones + vibrato) / 12));
        airflow += throatFactor * (opening - airflow);
        double value = tone * (airflow - AverageFlow) + BreathLoudness * (breath * tone + air) * (opening + 0.3) * (dice.Next() * 2 - 1);
        value *= 1 - roll * speaker.Roll.Depth * (0.5 - 0.5 * Math.Cos(Math.Tau * speaker.Roll.Speed * seconds));
        for (int k = 0; k < resonances.Length; k++) value = resonances[k].Next(value, FilterKind.Low);
        return value;
    }

    void ApproachLetter(Syllable syllable, double fraction)
    {
        Mouth mouth = syllable.MouthAt(fraction);
        double level = Decibels.ToFactor(syllable.Decibels) * (1 - Math.Pow(fraction, 4));
        tone += voiceFactor * (mouth.Tone * level - tone);
        air += voiceFactor * (mouth.Air * level - air);
        roll += voiceFactor * (mouth.Roll - roll);
        semitones += voiceFactor * (syllable.SemitonesAt(fraction) - semitones);
        targetShape += mouthFactor * (mouth.Shape - targetShape);
        shape += mouthFactor * (targetShape - shape);
    }

    void TuneResonances()
    {
        ReadOnlySpan<double> hertz = [shape.X, shape.Y, shape.Z, FourthResonance, FifthResonance];
        for (int k = 0; k < resonances.Length; k++) resonances[k].Tune(Math.Min(hertz[k] / speaker.Size, rate * 0.45), rate);
    }

    /// <summary>How far the throat is open: it opens slowly and snaps shut.</summary>
    double NextOpening(double pitch)
    {
        phase += pitch * periodFactor / rate;
        if (phase >= 1)
        {
            phase -= 1;
            drift = 0.95 * drift + PitchDrift * (dice.Next() - 0.5);
            periodFactor = 1 + drift + PitchJitter * (dice.Next() - 0.5);
            strength = 1 + LoudnessJitter * (dice.Next() - 0.5);
        }
        double fraction = phase / OpenFraction;
        return fraction < 1 ? strength * 6.75 * fraction * fraction * (1 - fraction) : 0;
    }
}

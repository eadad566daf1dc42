using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Speaks without words: puffs of air and breath, coloured by a mouth that moves from letter to letter.</summary>
sealed class SpeechSynthesizer(Speaker speaker, double rate, Dice dice)
{
    const int Step = 16;

    /// <summary>The time constants with which voice and mouth approach the next letter, in seconds.</summary>
    const double VoiceEase = 0.01, MouthEase = 0.015;

    /// <summary>Seconds in which the last sound dies away.</summary>
    const double Tail = 0.1;

    /// <summary>The fraction of each oscillation in which the throat is open, and the average airflow.</summary>
    const double Open = 0.62, Flow = 0.35;

    /// <summary>Random variation: of pitch and strength between oscillations, and of the pitch over time.</summary>
    const double PitchJitter = 0.01, LoudnessJitter = 0.1, PitchDrift = 0.012;

    /// <summary>How loud breath is, relative to the voice.</summary>
    const double BreathLoudness = 0.25;

    /// <summary>The upper two resonances, which are the same for all letters, in hertz for an adult man.</summary>
    const double Fourth = 3400, Fifth = 4300;

    static readonly double[] ResonanceQs = [4, 10, 13, 13, 11];

    readonly double follow = 1 - Math.Exp(-1 / (VoiceEase * rate)), dull = 1 - Math.Exp(-Math.Tau * speaker.Bright / rate);
    readonly float move = (float)(1 - Math.Exp(-1 / (MouthEase * rate)));
    readonly double breath = Decibels.ToFactor(speaker.Breath);
    readonly Filter[] resonances = [.. ResonanceQs.Select(q => new Filter(q * speaker.Clear))];
    double phase, swing = 1, strength = 1, drift, puff;
    double tone, air, roll, semitones;

    /// <summary>The mouth's shape, and the intermediate value that it follows, so that movements start smoothly.</summary>
    Vector3 shape, pull;

    public double[] Say(SpokenLine line)
    {
        int[] lengths = [.. line.Syllables.Select(syllable => (int)(syllable.Milliseconds / speaker.Tempo * rate / 1000))];
        var sound = new double[lengths.Sum() + (int)(Tail * rate)];
        shape = pull = line.Syllables[0].Mouths[0].Shape;
        semitones = line.Syllables[0].Semitones[0];
        int place = 0;
        foreach ((Syllable syllable, int length) in line.Syllables.Zip(lengths))
            for (int i = 0; i < length; i++, place++) sound[place] = Next(place, syllable, (double)i / length);
        for (; place < sound.Length; place++) sound[place] = Next(place, line.Syllables[^1], 1);
        for (int i = sound.Length - 1; i > 0; i--) sound[i] -= sound[i - 1]; // the lips radiate high tones better
        return sound;
    }

    double Next(int place, Syllable syllable, double part)
    {
        Follow(syllable, part);
        if (place % Step == 0) Tune();
        double seconds = place / rate;
        double sway = speaker.Vibrato.Depth * Math.Sin(Math.Tau * speaker.Vibrato.Speed * seconds);
        double opened = Swing(speaker.Pitch * Math.Pow(2, (semitones + sway) / 12));
        puff += dull * (opened - puff);
        double value = tone * (puff - Flow) + BreathLoudness * (breath * tone + air) * (opened + 0.3) * (dice.Next() * 2 - 1);
        value *= 1 - roll * speaker.Roll.Depth * (0.5 - 0.5 * Math.Cos(Math.Tau * speaker.Roll.Speed * seconds));
        for (int k = 0; k < resonances.Length; k++) value = resonances[k].Next(value, FilterKind.Low);
        return value;
    }

    void Follow(Syllable syllable, double part)
    {
        Mouth mouth = syllable.MouthAt(part);
        double level = Decibels.ToFactor(syllable.Decibels) * (1 - Math.Pow(part, 4));
        tone += follow * (mouth.Tone * level - tone);
        air += follow * (mouth.Air * level - air);
        roll += follow * (mouth.Roll - roll);
        semitones += follow * (syllable.SemitonesAt(part) - semitones);
        pull += move * (mouth.Shape - pull);
        shape += move * (pull - shape);
    }

    void Tune()
    {
        ReadOnlySpan<double> hertz = [shape.X, shape.Y, shape.Z, Fourth, Fifth];
        for (int k = 0; k < resonances.Length; k++) resonances[k].Tune(Math.Min(hertz[k] / speaker.Size, rate * 0.45), rate);
    }

    /// <summary>How far the throat is open: it opens slowly and snaps shut.</summary>
    double Swing(double pitch)
    {
        phase += pitch * swing / rate;
        if (phase >= 1)
        {
            phase -= 1;
            drift = 0.95 * drift + PitchDrift * (dice.Next() - 0.5);
            swing = 1 + drift + PitchJitter * (dice.Next() - 0.5);
            strength = 1 + LoudnessJitter * (dice.Next() - 0.5);
        }
        double part = phase / Open;
        return part < 1 ? strength * 6.75 * part * part * (1 - part) : 0;
    }
}

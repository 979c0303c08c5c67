/*
 * Turns a Tone into samples: Play takes the instrument's layers in turn, and each passes from
 * pitch curve to source, low pass and level before the track adds it in. The layers share the same
 * buffers, so a Synth can work on only one tone at a time. Pitch and filters move in steps of
 * Block samples, and a source may write past the end of the note up to a full block, which Play
 * cuts off. Random numbers are taken from one Chance in order of use, so a changed order of notes
 * changes the sound.
 */
namespace Tollmire.Content.Sounds;

/// <summary>One note as it is to sound. Times are in seconds, the pitch it comes from in semitones.</summary>
readonly record struct Tone(double Start, double Held, double Hertz, double Level, double Brightness, double From, bool Joined);

/// <summary>Makes the notes of one part, layer by layer, and adds them to its track.</summary>
sealed class Synth(Waves waves, Instrument instrument, Chance chance, Track track)
{
    const int Rate = Waves.Rate;

    /// <summary>Pitch, filters and slow changes are worked out once for so many samples.</summary>
    const int Block = 32;

    /// <summary>A release is over after twice its time: then it is 80 dB down.</summary>
    const double ReleaseRate = 4.6, ReleaseEnd = 2;

    /// <summary>
    /// Working space that only grows and is kept from layer to layer. The first three hold samples,
    /// semitones holds one value for each block.
    /// </summary>
    float[] left = [], right = [], level = [], semitones = [];
    readonly double alivePhase = chance.Next();

    /// <summary>How long the layer with the slowest rise takes: its tone must begin that much earlier.</summary>
    public double Attack(bool joined) => instrument.Layers[0].Attack * (joined ? 0.55 : 1);

    public void Play(Tone tone)
    {
        // Drift is in cents, hence the division by 100. One number is drawn even when Drift is 0,
        // and the layers share it, so they stay in tune with each other.
        double detune = chance.Next() * instrument.Drift / 100;
        foreach (Layer layer in instrument.Layers)
        {
            // A layer with At above 0 sounds at that pitch whatever the note is, but still follows
            // the detuning.
            double hertz = (layer.At > 0 ? layer.At : tone.Hertz) * Math.Pow(2, detune / 12);
            double held = layer.Free > 0 ? layer.Free : tone.Held;
            // A note held for 0.5 s with a release of 0.2 s is worked out for 0.9 s.
            double end = held + ReleaseEnd * layer.Release;
            // Modes lose 60 dB in their time, so after 1.4 times the longest they are 84 dB down
            // and the rest needn't be made. This can only shorten the note, and the same holds for
            // Pluck.
            if (layer.Kind == LayerKind.Modes) end = Math.Min(end, layer.Modes.Max(m => m.Seconds) * ModeTime(hertz) * 1.4);
            if (layer.Kind == LayerKind.Pluck) end = Math.Min(end, RingTime(layer, hertz) * 1.4);
            int length = Math.Max(1, (int)(end * Rate));
            // The extra block leaves room for rounding up: a length of 100 makes 4 blocks, which
            // write 128 samples.
            if (left.Length < length + Block)
            {
                left = new float[length + Block];
                right = new float[length + Block];
                level = new float[length + Block];
                semitones = new float[length / Block + 2];
            }
            // Wave and Modes add to what is there, so the remains of the layer before must go. The
            // levels need no clearing, because Shape writes them anew.
            Array.Clear(left, 0, length + Block);
            Array.Clear(right, 0, length + Block);
            int blocks = (length + Block - 1) / Block;

            // Must come before the sources, which read the pitch from semitones. Pluck and Noise
            // don't read it, so glides, drops and vibrato leave them as they are.
            Bend(layer, tone, blocks);
            // Only Wave with several voices fills the right side; otherwise the left one is sent
            // to both.
            bool wide = false;
            switch (layer.Kind)
            {
                case LayerKind.Modes: Modes(layer, hertz, blocks); break;
                case LayerKind.Pluck: Pluck(layer, hertz, length); break;
                case LayerKind.Noise: Noise(layer, tone, blocks); break;
                case LayerKind.Fm: Fm(layer, hertz, blocks); break;
                default: wide = Wave(layer, hertz, blocks); break;
            }
            if (layer.Cut > 0)
            {
                LowPass(left, layer, tone, hertz, blocks);
                if (wide) LowPass(right, layer, tone, hertz, blocks);
            }
            Shape(layer, tone, held, blocks);
            Blocks.Multiply(left.AsSpan(0, length), level);
            if (wide) Blocks.Multiply(right.AsSpan(0, length), level);
            track.Add((long)(tone.Start * Rate), left.AsSpan(0, length), (wide ? right : left).AsSpan(0, length));
        }
    }

    /// <summary>Slow uneven change between -1 and 1, by the time in the piece.</summary>
    double Alive(double time) =>
        (Math.Sin(2 * Math.PI * (1.7 * time + alivePhase))
            + Math.Sin(2 * Math.PI * (3.1 * time - 2 * alivePhase))
            + Math.Sin(2 * Math.PI * (6.3 * time + 3 * alivePhase))) / 3;

    /// <summary>The pitch through the note, against its own: where it comes from, drops and vibrato.</summary>
    void Bend(Layer layer, Tone tone, int blocks)
    {
        for (int b = 0; b < blocks; b++)
        {
            double t = (double)b * Block / Rate, bend = 0;
            // A glide takes 22 ms in a straight line: from -2 semitones it has reached -1 after 11
            // ms.
            if (tone.From != 0 && t < 0.022) bend += tone.From * (1 - t / 0.022);
            // DropTime is the time in which the drop shrinks to 37 %: 12 semitones become about
            // 4.4.
            if (layer.DropTime > 0) bend += layer.DropSemitones * Math.Exp(-t / layer.DropTime);
            // Counted from the end of the delay, so the vibrato sets in at the middle of its swing
            // without a jump. Its depth then grows for 0.35 s.
            double trembles = t - layer.VibratoDelay;
            if (layer.VibratoHertz > 0 && trembles > 0)
                bend += layer.VibratoCents / 100 * Math.Min(1, trembles / 0.35) * Math.Sin(2 * Math.PI * layer.VibratoHertz * trembles);
            semitones[b] = (float)bend;
        }
    }

    /// <summary>Rise, decay and release, with what moves slowly through the note.</summary>
    void Shape(Layer layer, Tone tone, double held, int blocks)
    {
        // A rise of at least one sample keeps the division below from dividing by zero.
        int rise = Math.Max(1, (int)(layer.Attack * (tone.Joined ? 0.55 : 1) * Rate)), off = (int)(held * Rate);
        // Half a turn divided over the rise. With a rise of 4 samples the factors are 0, 0.15, 0.5
        // and 0.85, and then the decay begins at 1. The phase starts a quarter below zero and
        // relies on uint wrapping round.
        uint turn = (uint)(0x80000000 / (uint)rise);
        double decay = 1, above = 0, rest = 1;
        // The level is rest + above, and only above shrinks, so it sinks towards Sustain: with 0.6
        // it stands at about 0.75 one Decay after the rise. Without a Decay it stays at 1.
        if (layer.Decay > 0) (decay, above, rest) = (Math.Exp(-1 / (layer.Decay * Rate)), 1 - layer.Sustain, layer.Sustain);
        // The fade leaves a hundredth after one release time; the lower limit of 1 ms avoids
        // dividing by zero. This left is the share of the level that remains and hides the buffer
        // of that name.
        double fade = Math.Exp(-ReleaseRate / (Math.Max(layer.Release, 0.001) * Rate)), left = 1;
        double gain = layer.Gain * Math.Pow(10, tone.Level / 20), next = gain * Slow(0);
        for (int b = 0; b < blocks; b++)
        {
            int at = b * Block;
            double now = next;
            next = gain * Slow((double)(at + Block) / Rate);
            // Slow changes are worked out at the edges of blocks and run in a straight line
            // between them, so that the level has no steps.
            float size = (float)now, more = (float)((next - now) / Block);
            Span<float> to = level.AsSpan(at, Block);
            for (int i = 0; i < Block; i++, size += more)
            {
                // The rise is half a turn of a cosine, read from the table of sines a quarter earlier.
                if (at + i < rise) to[i] = size * (0.5f + 0.5f * Waves.At(waves.Sine, (uint)(at + i) * turn - 0x40000000));
                else
                {
                    to[i] = size * (float)(rest + above);
                    above *= decay;
                }
            }
            // Blocks wholly before the release are left alone. With off at 100, the block from 96
            // starts to fade at its sample 4. The fade multiplies what is there, so a note let go
            // during its rise fades from where it had got to.
            if (at + Block <= off) continue;
            for (int i = Math.Max(0, off - at); i < Block; i++)
            {
                to[i] *= (float)left;
                left *= fade;
            }
        }

        // Both changes are in decibels. A Swell of 6 begins at about half the level and is gone
        // after 0.5 s. Alive goes by the time in the piece, so notes that overlap sway together.
        double Slow(double t) => instrument.Alive == 0 && instrument.Swell == 0 ? 1
            : Math.Pow(10, (instrument.Alive * Alive(tone.Start + t) - instrument.Swell * Math.Max(0, 1 - t / 0.5)) / 20);
    }

    /// <summary>Saws, sines, pulses and sums of harmonics: one voice, or several spread in pitch and over both sides.</summary>
    bool Wave(Layer layer, double hertz, int blocks)
    {
        // A drop begins above the note, so the table is chosen for that higher pitch, or its upper
        // harmonics would fold back. At 441 Hz with a drop of 12 semitones, the saw gets 22
        // harmonics.
        double top = hertz * Math.Pow(2, Math.Max(0, layer.DropSemitones) / 12);
        float[] table = layer.Kind switch
        {
            LayerKind.Sine => waves.Sine,
            LayerKind.Tone => waves.Table(layer.Harmonics, top),
            _ => waves.Saw(top),
        };
        int n = layer.Voices;
        Span<float> turn = stackalloc float[Block];
        for (int u = 0; u < n; u++)
        {
            // Three voices lie at -1, 0 and 1, which sets both their pitch and their side.
            double spread = n == 1 ? 0 : 2.0 * u / (n - 1) - 1;
            // The squares of the weights add up to 1 on each side, so more voices don't mean more
            // power. VoiceWidth must stay between -1 and 1, or a root becomes NaN.
            float l = (float)Math.Sqrt((1 - spread * layer.VoiceWidth) / n), r = (float)Math.Sqrt((1 + spread * layer.VoiceWidth) / n);
            // Starting points that grow with the square keep the voices from all peaking together:
            // four begin at 0, 1/8, 1/2 and 1/8 of a turn.
            double begin = n == 1 ? 0 : (double)u * u / (n % 2 == 1 ? n : 2 * n);
            uint phase = (uint)(long)((begin - Math.Floor(begin)) * uint.MaxValue);
            for (int b = 0; b < blocks; b++)
            {
                double t = (double)b * Block / Rate, cents = 0;
                // Each voice also wanders by up to 2.5 cents at a speed of its own, so the beating
                // between them is less regular.
                if (n > 1) cents = spread * layer.VoiceCents + 2.5 * Math.Sin(2 * Math.PI * (0.31 + 0.13 * u) * t + u);
                uint step = Step(hertz, semitones[b] + cents / 100);
                Span<float> toLeft = left.AsSpan(b * Block, Block), toRight = right.AsSpan(b * Block, Block);
                Blocks.Read(table, phase, step, turn);
                Blocks.Add(toLeft, turn, l);
                if (n > 1) Blocks.Add(toRight, turn, r);
                if (layer.Kind == LayerKind.Pulse)
                {
                    // A saw minus the same saw, shifted by width, is a pulse; for a single voice l
                    // is 1, so the two weigh the same. Width with its sway must stay between 0 and
                    // 1 turn.
                    double width = layer.Width + layer.WidthSway * Math.Sin(2 * Math.PI * layer.WidthHertz * t);
                    Blocks.Read(table, phase + (uint)(width * uint.MaxValue), step, turn);
                    Blocks.Add(toLeft, turn, -1);
                }
                phase += step * Block;
            }
        }
        return n > 1;
    }

    /// <summary>
    /// How far the phase moves in one sample, where 2^32 is a whole turn: 441 Hz gives a hundredth
    /// of it, 42949672. Overflow of a phase is simply the next turn.
    /// </summary>
    static uint Step(double hertz, double semitones) => (uint)(hertz * Math.Pow(2, semitones / 12) / Rate * 4294967296.0);

    void Fm(Layer layer, double hertz, int blocks)
    {
        uint carrier = 0, other = 0;
        // Turns radians into units of phase.
        const double Turn = 4294967296.0 / (2 * Math.PI);
        for (int b = 0; b < blocks; b++)
        {
            double t = (double)b * Block / Rate;
            // The index slides from IndexFrom to IndexTo. IndexFall must not be 0, since the first
            // block has t = 0 and 0 / 0 is NaN.
            float index = (float)((layer.IndexTo + (layer.IndexFrom - layer.IndexTo) * Math.Exp(-t / layer.IndexFall)) * Turn);
            uint step = Step(hertz * layer.Carrier, semitones[b]), otherStep = Step(hertz * layer.Ratio, semitones[b]);
            Span<float> to = left.AsSpan(b * Block, Block);
            // The sine of the second oscillator shifts the carrier's phase. The way through long
            // lets a negative shift wrap round.
            for (int i = 0; i < Block; i++, carrier += step, other += otherStep)
                to[i] = Waves.At(waves.Sine, carrier + (uint)(long)(index * Waves.At(waves.Sine, other)));
        }
    }

    /// <summary>
    /// Higher notes die away sooner: the factor is 1 at 220 Hz and about 0.62 at 880 Hz.
    /// </summary>
    static double ModeTime(double hertz) => Math.Pow(220 / hertz, 0.35);

    /// <summary>Bells, bars, drums and drops are nothing but decaying sines.</summary>
    void Modes(Layer layer, double hertz, int blocks)
    {
        Span<float> turn = stackalloc float[Block], fading = stackalloc float[Block];
        foreach (var (ratio, gain, seconds) in layer.Modes)
        {
            // A mode above 19845 Hz is left out, as it would come too close to what the sample
            // rate can carry.
            if (hertz * ratio > 0.45 * Rate) continue;
            double time = seconds * ModeTime(hertz);
            float fade = (float)Math.Pow(10, -3 / (time * Rate)), size = (float)gain;
            int last = Math.Min(blocks, (int)(time * 1.4 * Rate) / Block + 1);
            uint phase = 0;
            fading[0] = 1;
            for (int i = 1; i < Block; i++) fading[i] = fading[i - 1] * fade;
            for (int b = 0; b < last; b++)
            {
                uint step = Step(hertz * ratio, semitones[b]);
                Blocks.Read(waves.Sine, phase, step, turn);
                Blocks.Multiply(turn, fading);
                Blocks.Add(left.AsSpan(b * Block, Block), turn, size);
                phase += step * Block;
                // The fading within a block is the same for all blocks of a mode, so size carries
                // the loss from one to the next: 32 times fade.
                size *= fading[^1] * fade;
            }
        }
    }

    /// <summary>
    /// Seconds until the string is 60 dB down: Ring itself at 220 Hz, about 0.54 of it at 880 Hz.
    /// </summary>
    static double RingTime(Layer layer, double hertz) => layer.Ring * Math.Pow(220 / hertz, 0.45);

    /// <summary>A string: a loop that loses its brightness and then its sound, turn by turn.</summary>
    void Pluck(Layer layer, double hertz, int length)
    {
        double period = Rate / hertz;
        // The loop, the damping and the all-pass filter together must delay by one period. At 440
        // Hz that is 100.23 samples: with Damp 0.5 the loop takes 99 and the all-pass the missing
        // 0.73. The 0.1 keeps that part between 0.1 and 1.1, where pass stays well below 1.
        int size = (int)(period - layer.Damp - 0.1);
        double missing = period - layer.Damp - size;
        float pass = (float)((1 - missing) / (1 + missing)), damp = (float)layer.Damp;
        // The loss of one turn, so that all turns within the ring time make 60 dB: at 220 Hz with
        // Ring 2 there are 440, and each keeps 0.984.
        float loss = (float)Math.Pow(10, -3 / (hertz * RingTime(layer, hertz)));

        var loop = new float[size];
        for (int k = 1; k <= 60 && k * hertz < 9000; k++)
        {
            double bright = k * hertz / layer.Soft;
            // Harmonics with a node at Spot stay silent: at 0.5 all even ones. Soft is the
            // frequency at which the last factor is a half.
            double amount = Math.Sin(Math.PI * k * layer.Spot) / Math.Pow(k, layer.Hard) / (1 + bright * bright);
            for (int i = 0; i < size; i++) loop[i] += (float)(amount * Math.Sin(2 * Math.PI * k * i / size + 2.4 * k));
        }

        // Both filters start as if the string had been swinging before.
        float before = loop[^1], passIn = before, passOut = before;
        for (int i = 0, at = 0; i < length; i++)
        {
            // Mixing in the sample before takes away highs, a little more with each turn.
            float x = loop[at], soft = (1 - damp) * x + damp * before;
            left[i] = x;
            before = x;
            // The all-pass delays by a fraction of a sample and leaves the level alone, which
            // tunes the string between whole sizes of the loop.
            passOut = pass * (soft - passOut) + passIn;
            passIn = soft;
            loop[at] = passOut * loss;
            if (++at == size) at = 0;
        }
    }

    void Noise(Layer layer, Tone tone, int blocks)
    {
        // With BandTrack 0 the band stays put for all notes, with 1 it moves along with the pitch.
        double follow = Math.Pow(tone.Hertz / 440, layer.BandTrack);
        // The filter's memory outlives the block, while its coefficients are made anew for each.
        float first = 0, second = 0;
        for (int b = 0; b < blocks; b++)
        {
            double t = (double)b * Block / Rate, band = layer.Band;
            // The band glides evenly in pitch, not in hertz: from 400 to 1600 it passes 800
            // halfway, and after BandTime it stays.
            if (layer.BandTime > 0) band *= Math.Pow(layer.BandTo / layer.Band, Math.Min(1, t / layer.BandTime));
            var filter = new Sweep(band * follow, layer.BandQ);
            Span<float> to = left.AsSpan(b * Block, Block);
            for (int i = 0; i < Block; i++) to[i] = filter.Band(1.7f * chance.Next(), ref first, ref second);
        }
    }

    void LowPass(float[] sound, Layer layer, Tone tone, double hertz, int blocks)
    {
        // Cut holds for 440 Hz. With Cut 1000, CutTrack 0.5 and Brightness 12, a note at 880 Hz
        // gets about 2828 Hz.
        double cut = layer.Cut * Math.Pow(hertz / 440, layer.CutTrack) * Math.Pow(2, tone.Brightness / 12);
        float first = 0, second = 0;
        for (int b = 0; b < blocks; b++)
        {
            // With CutOpen 3 the filter begins at four times its frequency and closes from there.
            // CutFall must not be 0, for the same reason as IndexFall.
            double t = (double)b * Block / Rate, now = cut * (1 + layer.CutOpen * Math.Exp(-t / layer.CutFall));
            if (instrument.Alive > 0) now *= 1 + 0.12 * Alive(tone.Start + t);
            var filter = new Sweep(now, 0.7);
            Span<float> to = sound.AsSpan(b * Block, Block);
            for (int i = 0; i < Block; i++) to[i] = filter.Low(to[i], ref first, ref second);
        }
    }

    /// <summary>A filter whose frequency may move while it runs.</summary>
    readonly struct Sweep
    {
        readonly float a1, a2, a3, damping;

        public Sweep(double hertz, double q)
        {
            // The tangent runs off to infinity at half the sample rate, so the frequency is held
            // below that.
            double g = Math.Tan(Math.PI * Math.Clamp(hertz, 10, 0.45 * Rate) / Rate), k = 1 / q;
            damping = (float)k;
            a1 = (float)(1 / (1 + g * (g + k)));
            a2 = (float)(g * a1);
            a3 = (float)(g * a2);
        }

        public float Low(float x, ref float first, ref float second)
        {
            // v1 is the band and v2 the low part. The caller owns first and second and must hand
            // in the same pair for one run of sound.
            float v3 = x - second, v1 = a1 * first + a2 * v3, v2 = second + a2 * first + a3 * v3;
            first = 2 * v1 - first;
            second = 2 * v2 - second;
            return v2;
        }

        /// <summary>The band alone, at its own level.</summary>
        public float Band(float x, ref float first, ref float second)
        {
            float v3 = x - second, v1 = a1 * first + a2 * v3, v2 = second + a2 * first + a3 * v3;
            first = 2 * v1 - first;
            second = 2 * v2 - second;
            return damping * v1;
        }
    }
}

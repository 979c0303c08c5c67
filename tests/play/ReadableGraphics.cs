/*
 * Passes each picture on to a window and keeps the vertices of its layers, so that its text can be
 * read back later. The letters must be asked for through the font that LoadFont gives: it
 * remembers which letter lies at which place of the window's texture. Texts then goes through the
 * kept layers, picks the quads drawn with that texture, lets the font turn them into the reader's
 * own letters, and shows only these to the headless graphics, which puts the words together.
 */
using Tollmire.Host;
using Tollmire.Host.Headless;

namespace Tollmire.Tests;

/// <summary>Shows everything in a window, and keeps what was shown: the graphics without a window can read its letters.</summary>
sealed class ReadableGraphics(IGraphics window, HeadlessGraphics reader) : IGraphics
{
    readonly List<(View View, HeadlessLayer<Vertex> Shown)> layers = [];
    ReadableFont? font;

    public ITexture? LoadTexture(string name) => window.LoadTexture(name);
    /// <summary>
    /// One font for all callers, since what it remembers is needed by Texts; before the first call
    /// Texts shows the reader nothing.
    /// </summary>
    public IFont LoadFont() => font ??= new(window.LoadFont(), (HeadlessFont)reader.LoadFont());
    public bool Visible { get => window.Visible; set => window.Visible = value; }
    public void Draw(bool halfWay) => window.Draw(halfWay);

    public void Clear()
    {
        window.Clear();
        foreach (var (_, shown) in layers) shown.Set(default, default);
    }

    public void Show(int layer, in View view, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Run> runs)
    {
        window.Show(layer, view, vertices, runs);
        while (layers.Count < layer) layers.Add((default, new()));
        // Layers count from 1, the list from 0. The view is replaced, the layer that holds the
        // vertices stays and is filled anew.
        layers[layer - 1] = (view, layers[layer - 1].Shown);
        layers[layer - 1].Shown.Set(vertices, runs);
    }

    /// <summary>Every text of the picture, as without a window.</summary>
    public string Texts
    {
        get
        {
            reader.Clear();
            for (int layer = 0; font != null && layer < layers.Count; layer++)
            {
                var (view, shown) = layers[layer];
                var letters = new List<Vertex>();
                // Counts corners over all runs, four to a quad, and moves on past pictures too:
                // after a run of 2 quads the next begins at corner 8.
                int at = 0;
                foreach (Run run in shown.Runs)
                    for (int i = 0; i < run.Quads; i++, at += 4)
                        if (run.Texture == font.Texture) letters.AddRange(font.AsRead(shown.Corners.Slice(at, 4)));
                reader.Show(layer + 1, view, letters.ToArray(), [new Run(font.Reader, false, letters.Count / 4)]);
            }
            return reader.Texts;
        }
    }

    /// <summary>Remembers which letter lies where in its texture.</summary>
    sealed class ReadableFont(IFont shown, HeadlessFont reader) : IFont
    {
        /// <summary>
        /// By the upper left corner in the texture; a letter rendered later at the same place
        /// replaces the earlier one.
        /// </summary>
        readonly Dictionary<(int X, int Y), (char Letter, int Pixels, Glyph Glyph)> rendered = [];

        public HeadlessFont Reader => reader;
        public ITexture Texture => shown.Texture;

        public bool Glyph(char letter, int pixels, out Glyph glyph)
        {
            if (!shown.Glyph(letter, pixels, out glyph)) return false;
            rendered[(glyph.X, glyph.Y)] = (letter, pixels, glyph);
            return true;
        }

        /// <summary>The corners of a letter as the reader has them: as wide as the letter, and as high as its line. None when it is cut.</summary>
        public Vertex[] AsRead(ReadOnlySpan<Vertex> corners)
        {
            // A letter cut at its left or top starts at another place of the texture than the one
            // remembered, so nothing is found and it is left out.
            if (!rendered.TryGetValue(((int)corners[0].U, (int)corners[0].V), out var found)) return [];
            var (letter, pixels, glyph) = found;
            reader.Glyph(letter, pixels, out Glyph read);
            // Screen units for one pixel of the texture: a letter 12 wide that is drawn 18 wide
            // gives 1.5.
            float scale = (corners[1].X - corners[0].X) / glyph.Width;
            // The two fonts set a letter off differently from the pen. With Left 2 in the window,
            // 0 in the reader and a scale of 1.5, a corner at 100 moves to 97.
            float x = MathF.Round(corners[0].X + (read.Left - glyph.Left) * scale), y = MathF.Round(corners[0].Y + (read.Top - glyph.Top) * scale);
            Vertex[] all = [corners[0], corners[1], corners[2], corners[3]];
            for (int corner = 0; corner < 4; corner++)
            {
                // The corners go round from the upper left: 1 and 2 lie on the right, 2 and 3 at
                // the bottom.
                int width = corner is 1 or 2 ? read.Width : 0, height = corner is 2 or 3 ? read.Height : 0;
                (all[corner].X, all[corner].Y) = (x + width * scale, y + height * scale);
                (all[corner].U, all[corner].V) = (read.X + width, read.Y + height);
            }
            return all;
        }
    }
}

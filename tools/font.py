#!/usr/bin/python3
"""
Makes content/fonts anew: the game's font, and the licence of those whose letters are in it. Wants npm and fontTools
(apt-get install npm python3-fonttools); run it as tools/font.py.

All letters come from fonts of one family, uncut, as npm's registry has them: Chinese with plain Latin from the first, Korean from the
second, all other alphabets and accents from the third, whose letters the first uses larger.
"""
import io
import json
import pathlib
import subprocess
import tarfile

from fontTools import subset
from fontTools.pens.recordingPen import DecomposingRecordingPen
from fontTools.pens.transformPen import TransformPen
from fontTools.pens.ttGlyphPen import TTGlyphPen
from fontTools.ttLib import TTFont

SOURCES = [
    ("@expo-google-fonts/noto-sans-sc@0.4.3", "NotoSansSC_500Medium.ttf", 1),
    ("@expo-google-fonts/noto-sans-kr@0.4.3", "NotoSansKR_500Medium.ttf", 1),
    ("@expo-google-fonts/source-sans-3@0.4.1", "SourceSans3_500Medium.ttf", 1.128),
]
FOLDER = pathlib.Path(__file__).resolve().parent.parent / "content" / "fonts"


def characters(encoding, first_row, last_row):
    """What an encoding of two bytes has in some of its rows; the most usual characters stand in the first ones."""
    pairs = (bytes([row, cell]).decode(encoding, "ignore") for row in range(first_row, last_row + 1) for cell in range(0x40, 0xff))
    return {ord(pair) for pair in pairs if len(pair) == 1}


# Simplified Chinese, usual traditional Chinese, usual Korean; below them all alphabets and signs that the fonts have.
WANTED = characters("gb2312", 0xa1, 0xf7) | characters("big5", 0xa1, 0xc6) | characters("euc_kr", 0xa1, 0xc8) | set(range(0x20, 0x2e80))


def fetch(package, name):
    """The font, its copyright, and the lines of its licence."""
    said = subprocess.run(["npm", "pack", "--json", package], cwd=FOLDER, check=True, capture_output=True, text=True).stdout
    packed = FOLDER / json.loads(said)[0]["filename"].replace("@", "").replace("/", "-")
    with tarfile.open(packed) as files:
        font = TTFont(io.BytesIO(files.extractfile(f"package/500Medium/{name}").read()), recalcTimestamp=False)
        copyright, *text = files.extractfile("package/LICENSE_FONT").read().decode().splitlines()
    packed.unlink()
    return font, copyright, text


def add(font, source, scale):
    """Gives a font the wanted letters that it lacks and another one has."""
    drawings, known = source.getGlyphSet(), font.getBestCmap()
    for character, name in source.getBestCmap().items():
        if character in known or character not in WANTED:
            continue
        outline, pen, added = DecomposingRecordingPen(drawings), TTGlyphPen(None), f"u{character:04X}"
        drawings[name].draw(outline)
        outline.replay(TransformPen(pen, (scale, 0, 0, scale, 0, 0)))
        glyph = font["glyf"][added] = pen.glyph()
        glyph.recalcBounds(font["glyf"])
        font["hmtx"][added] = (round(source["hmtx"][name][0] * scale), getattr(glyph, "xMin", 0))
        for table in font["cmap"].tables:
            if table.isUnicode() and table.format != 14:
                table.cmap[character] = added


def main():
    fetched = [fetch(package, name) for package, name, _ in SOURCES]
    font = fetched[0][0]
    options = subset.Options(layout_features=["kern"], hinting=False, notdef_outline=True)
    options.drop_tables += ["vhea", "vmtx"]
    cutter = subset.Subsetter(options)
    cutter.populate(unicodes=WANTED)
    cutter.subset(font)
    for (source, _, _), (_, _, scale) in zip(fetched[1:], SOURCES[1:]):
        add(font, source, scale)
    copyrights = list(dict.fromkeys(copyright for _, copyright, _ in fetched))
    font["name"].setName("\n".join(copyrights), 0, 3, 1, 0x409)
    font.save(FOLDER / "NotoSansSC-Medium.ttf")
    (FOLDER / "OFL.txt").write_text("\n".join([*copyrights, *fetched[0][2], ""]))
    print(len(font.getBestCmap()), "characters")


main()

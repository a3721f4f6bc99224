// The light of the sky, fog and film, for both stages. Colours are linear until film().

uniform vec3 sunWay;                    // towards the sun, or the moon
uniform vec3 sunLight, skyLight, earthLight, fogColour;
uniform vec3 fogGlow;                   // what the sun adds to the fog before it
uniform vec3 fogWay;                    // on the ground towards the sun: by how much that rises with each metre, and where it begins
uniform float exposure, saturation, shadowStrength;
uniform vec3 darks, lights;             // tints of the grade

// The curve of film: rich darks, soft lights.
vec3 develop(vec3 c) { return sqrt(c * (c * 1.08 + 0.02) / (c * (c + 0.52) + 0.09)); }

vec3 fogAt(vec3 place) { return fogColour + fogGlow * clamp(dot(place.xz, fogWay.xy) + fogWay.z, 0.0, 1.0); }

// Fog, exposure, the curve and the colour grade of the hour.
vec3 film(vec3 c, vec3 haze, float fog)
{
    c = develop(mix(c, haze, fog) * exposure);
    float grey = dot(c, vec3(0.3, 0.59, 0.11));
    return mix(vec3(grey), c, saturation) + mix(darks, lights, grey);
}

"""Runs the steps whose inputs changed and removes what no step makes any more."""

import fcntl
import importlib
import json

from .cache import replace_file
from .index import write_index
from .output import Output
from .source import files, fingerprint

ALL_INPUTS = ["content/**/*", "settings/local.json", "tools/pack/**/*.py"]
INPUTS_OF_EVERY_STEP = ["settings/local.json", "tools/pack/packer/*.py"]


def run(folder):
    folder.mkdir(parents=True, exist_ok=True)
    with open(folder / ".lock", "w") as lock:
        fcntl.flock(lock, fcntl.LOCK_EX)
        state_file = folder / ".state.json"
        state = json.loads(state_file.read_text()) if state_file.exists() else {"inputs": "", "steps": {}}
        inputs = fingerprint(ALL_INPUTS)
        if inputs != state["inputs"]:
            steps = _run_steps(folder, state["steps"])
            replace_file(state_file, json.dumps({"inputs": inputs, "steps": steps}).encode())


def _run_steps(folder, before):
    names = [path.stem for path in files("tools/pack/steps/[a-z]*.py")]
    steps = {name: _run_step(folder, name, before.get(name)) for name in names}
    write_index(Output(folder), [bundle for step in steps.values() for bundle in step["bundles"]])
    for path in _files_of(before) - _files_of(steps):
        (folder / path).unlink(missing_ok=True)
    return steps


def _run_step(folder, name, before):
    step = importlib.import_module(f"steps.{name}")
    inputs = fingerprint([*step.INPUTS, *INPUTS_OF_EVERY_STEP, f"tools/pack/steps/{name}.py"])
    if before and before["inputs"] == inputs:
        return before
    pack = Output(folder)
    step.build(pack)
    return {"inputs": inputs, "files": pack.files, "bundles": pack.bundles}


def _files_of(steps):
    return {path for step in steps.values() for path in step["files"]}
